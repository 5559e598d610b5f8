import type {ServerStyle} from 'App/api/records/block';
import {Calculator} from 'App/components/cart/Calculator';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectItemInItemLists} from 'App/store/catalog/itemLists';
import {itemInStockSelector, selectItemStatus} from 'App/store/itemStatus';

type AddToCartButtonProps = {itemId?: number | string; blockStyle?: ServerStyle};

/**
 * Cart button for an item in a server-driven list. Appears once the item is loaded and in stock.
 */
export const AddToCartButton = ({itemId, blockStyle}: AddToCartButtonProps) => {
  const id = Number(itemId);
  const {listId = ''} = usePressOrigin();
  const item = useAppSelector(state => selectItemInItemLists(state, listId, id));
  const isInStock = useAppSelector(state => itemInStockSelector(selectItemStatus(state, id)));
  return (
    item &&
    isInStock && (
      <Calculator
        item={item}
        hasButton
        buttonType="primaryS"
        widthRules
        style={getTransformBlockStyle(blockStyle)}
        testID="addToCartButton"
      />
    )
  );
};
