import type {ServerItem} from 'App/api/records/item';
import {ItemCalc} from 'App/components/cart/ItemCalc';
import {Activity} from 'react';
import {ScrollView} from 'react-native';
import {Gallery} from './Gallery';
import {InfoBlock} from './InfoBlock';
import {ItemNavBar} from './ItemNavBar';
import {PurchaseBar} from './PurchaseBar';

const SAMPLE: ServerItem = {
  id: 0,
  photos: ['', ''],
  prices: {main: 1, old: 2, discount: 50},
  wholesale: {prices: {main: 1}},
};

/**
 * Draws the top of an item's page where nobody sees it, and when nothing else is to be done. Its modules
 * and styles are at hand then, and the first press on a card shows the page in half the time.
 */
export const ItemRehearsal = () => (
  <Activity mode="hidden">
    <ItemNavBar item={SAMPLE} isSolid={false} onBack={() => undefined} />
    <ScrollView>
      <Gallery item={SAMPLE} />
      <InfoBlock item={SAMPLE} currencySign="" />
    </ScrollView>
    <PurchaseBar item={SAMPLE} currencySign="" />
    <ItemCalc item={SAMPLE} />
  </Activity>
);
