import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {PureItemList} from 'App/components/itemList/PureItemList';
import {useItemList} from 'App/components/itemList/useItemList';
import {useListWithParts} from 'App/components/itemList/useListWithParts';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Constants} from 'App/config/Constants';
import {PressOriginProvider, usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useOnUnmount} from 'App/helpers/hooks/useOnUnmount';
import {selectItemStatus, selectStock} from 'App/store/itemStatus';
import {compact} from 'es-toolkit/array/compact';
import {useEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';

const {algo} = Constants.recommendationTypes.otherAnalogues;

type AnaloguesListProps = {
  listId: string;
  itemSid: number;
  rsId?: string;
  emptyType: 'analogues' | 'similarWaitingList';
};

/**
 * Returns the stock of the only item in a list. If there are several items, their stock doesn't
 * matter, and the list counts as in stock.
 */
const useOnlyItemStock = (items: Item[]) => {
  const onlyItem = items.length === 1 ? items[0] : undefined;
  const isKnown = useAppSelector(state => !onlyItem || !!selectItemStatus(state, onlyItem.id).id);
  const isSoldOut = useAppSelector(
    state => !!onlyItem && selectStock(state, onlyItem.id) !== 'inStock',
  );
  return {isKnown, isSoldOut};
};

/** Reports each loaded item to the analytics once. */
const useItemsReport = (items: Item[], rsId?: string) => {
  const {route} = usePressOrigin();
  const reported = useRef(new Set<number>());
  useEffect(() => {
    const sids = compact(items.map(({sid}) => sid));
    const newSids = sids.filter(sid => !reported.current.has(sid));
    if (newSids.length) {
      for (const sid of newSids) {
        reported.current.add(sid);
      }
      IvuAnalytics.rsView(algo, newSids, rsId, undefined, route);
    }
  }, [items, rsId, route]);
};

export const AnaloguesList = ({listId, itemSid, rsId, emptyType}: AnaloguesListProps) => {
  const list = useItemList(listId, {similarTo: itemSid});
  const {items = []} = list;
  const stock = useOnlyItemStock(items);
  // Wait for the stock of a single item. Otherwise the list would look empty until it is known.
  const [visibleList] = useListWithParts(list, stock.isKnown);
  // If there is only one similar item and it is sold out as well, hide it: it doesn't help the
  // user.
  const isOnlyItemHidden = !!visibleList.items && stock.isSoldOut;
  useOnUnmount(() => IvuAnalytics.closeAnalogues());
  useItemsReport(items, rsId);

  return (
    <PressOriginProvider algo={algo} rsId={rsId}>
      <PureItemList
        list={isOnlyItemHidden ? {...visibleList, items: []} : visibleList}
        customListType="cards"
        isAnalog
        header={<View style={styles.top} />}
        empty={<EmptyData type={emptyType} testID="similar" />}
        testID="similar"
      />
    </PressOriginProvider>
  );
};

const styles = StyleSheet.create({top: {height: 16}});
