import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {PureItemList} from 'App/components/itemList/PureItemList';
import {useItemList} from 'App/components/itemList/useItemList';
import {useListWithParts} from 'App/components/itemList/useListWithParts';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Constants} from 'App/config/Constants';
import {PressOriginProvider, usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectItemStatus, selectStock} from 'App/store/itemStatus';
import {useEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {useOnUnmount} from './useOnUnmount';

const {algo} = Constants.recommendationTypes.otherAnalogues;

type AnaloguesListProps = {
  listId: string;
  itemSid: number;
  rsId?: string;
  /** Type of the message that appears if there are no similar items. */
  emptyType: 'analogues' | 'similarWaitingList';
};

/** Similar items that can be bought instead of an item. */
export const AnaloguesList = ({listId, itemSid, rsId, emptyType}: AnaloguesListProps) => {
  const {route} = usePressOrigin();
  const list = useItemList(listId, {similarTo: itemSid});
  const {items = []} = list;
  const [first] = items;
  // If there is only one similar item and it is sold out as well, hide it: it doesn't help the
  // user.
  const isSoldOut = useAppSelector(
    state => items.length === 1 && !!first && selectStock(state, first.id) !== 'inStock',
  );
  // Wait for the stock of a single item. Otherwise the list would look empty until it is known.
  const isStockKnown = useAppSelector(
    state => items.length !== 1 || !first || !!selectItemStatus(state, first.id).id,
  );
  const [visibleList] = useListWithParts(list, isStockKnown);
  useOnUnmount(() => IvuAnalytics.closeAnalogues());

  const reported = useRef(new Set<number>());
  useEffect(() => {
    const sids = items.flatMap(({sid}) => (sid && !reported.current.has(sid) ? sid : []));
    if (sids.length) {
      for (const sid of sids) {
        reported.current.add(sid);
      }
      IvuAnalytics.rsView(algo, sids, rsId, undefined, route);
    }
  }, [items, rsId, route]);

  return (
    <PressOriginProvider algo={algo} rsId={rsId}>
      <PureItemList
        list={visibleList.items && isSoldOut ? {...visibleList, items: []} : visibleList}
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
