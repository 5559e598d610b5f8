import type {CartItem} from 'App/api/records/cart';
import {ItemCartRow} from 'App/components/cart/ItemCartRow';
import {ItemList} from 'App/components/itemList/ItemList';
import {useItemList} from 'App/components/itemList/useItemList';
import {EmptyData} from 'App/components/ui/empty/EmptyData';

/** Items that a delivery service doesn't accept. */
export const RestrictedDelivery = ({listId, sids}: {listId: string; sids: number[]}) => {
  const list = useItemList(listId, {sids});
  return (
    <ItemList
      list={list}
      renderItem={(item, index) => (
        <ItemCartRow
          type="cart"
          subType="restrict"
          item={item as CartItem}
          index={index}
          disabled
          testID={`itemRowBlock-${index}`}
        />
      )}
      empty={<EmptyData type="noMatchingProducts" testID="emptyCart" />}
      testID="temperature"
    />
  );
};
