import type {Item} from 'App/api/records/item';
import {HIDDEN_BADGES, hasBadges} from 'App/components/items/badgeLabels';
import {ItemCards, type ItemCardsProps} from 'App/components/items/ItemCards';
import {NewItemRow} from 'App/components/items/NewItemRow';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectListType} from 'App/store/user';
import type {ListType} from 'App/store/user/state';
import type {ComponentProps} from 'react';
import {ItemList} from './ItemList';

type PureItemListProps = Omit<ComponentProps<typeof ItemList>, 'listType' | 'renderItem'> &
  Pick<ItemCardsProps, 'isWishList' | 'isSearch' | 'hideRules' | 'selection' | 'onPressAnalogs'> & {
    /** For a list that doesn't follow the user's choice of cards or rows. */
    customListType?: ListType;
  };

const {stretched} = Constants.mainImageShapes;

/** A list of goods as the buyer likes to see them: as cards side by side, or as rows. */
export const PureItemList = (props: PureItemListProps) => {
  const {customListType, isWishList, isSearch, hideRules, selection, onPressAnalogs, ...list} =
    props;
  const chosenType = useAppSelector(selectListType);
  const listType = customListType ?? chosenType;
  const isStretched = list.list.meta?.mainImageShape === stretched;

  const renderCard = (item: Item, index: number, row: readonly Item[]) => (
    <ItemCards
      item={item}
      index={index}
      isStretched={isStretched}
      withBadges={row.some(neighbour => hasBadges(neighbour, HIDDEN_BADGES))}
      testID={`itemBlock-${index}`}
      {...{isWishList, isSearch, hideRules, selection, onPressAnalogs}}
    />
  );
  const renderRow = (item: Item, index: number) => (
    <NewItemRow item={item} index={index} isStretched={isStretched} />
  );

  return (
    <ItemList
      {...list}
      listType={listType}
      renderItem={listType === 'cards' ? renderCard : renderRow}
    />
  );
};
