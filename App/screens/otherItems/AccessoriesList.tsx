import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {ShortRow} from 'App/components/cart/ShortRow';
import {ItemList} from 'App/components/itemList/ItemList';
import {useItemList} from 'App/components/itemList/useItemList';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {useOnUnmount} from 'App/helpers/hooks/useOnUnmount';

const PAGE_TYPE = 'other_item_list_gift';

/** Items that other users buy together with this item. */
export const AccessoriesList = ({listId, itemSid}: {listId: string; itemSid: number}) => {
  const list = useItemList(listId, {accessoriesOf: itemSid});
  useOnUnmount(() => IvuAnalytics.accessories('close', undefined, PAGE_TYPE));
  return (
    <ItemList
      list={list}
      renderItem={(item, index) => (
        <ShortRow
          item={item}
          index={index}
          onUpdateItemInCart={({sid}) => IvuAnalytics.accessories('add_to_cart', sid, PAGE_TYPE)}
        />
      )}
      empty={<EmptyData type="accessories" testID="emptyCart" />}
      testID="accessories"
    />
  );
};
