/*
 * Shows the search frame on a black background, and two barcodes to scan with it, one of an item
 * and one of a box. The item's code is computed from the `sid` of the sample mug.
 */
import {SearchFrame} from 'App/components/search/SearchFrame';
import {BOX_BARCODE, getBarcode} from 'App/fixtures/shop/barcodes';
import {listedItems} from 'App/fixtures/shop/items';
import {View} from 'react-native';
import {Barcode} from '../helpers/Barcode';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'SearchFrame', args: storyStyles.backgroundBlack} satisfies StoryFile;

/**
 * This is undefined if the sample items hold no mug. `Barcodes` then computes its code from 0
 * rather than throwing.
 */
const mug = listedItems.find(({picture}) => picture === 'mug');

export const Regular = () => (
  <View style={{height: 480}}>
    <SearchFrame />
  </View>
);

/** Barcodes to scan with the camera of another device. The sample shop recognises them. */
export const Barcodes = () => (
  <>
    <Barcode title="Товар" code={getBarcode(mug?.sid ?? 0)} />
    <Barcode title="Коробка" code={BOX_BARCODE} />
  </>
);
