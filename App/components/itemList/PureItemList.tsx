import type {Item} from 'App/api/records/item';
import {HIDDEN_BADGES, hasBadges} from 'App/components/items/badgeLabels';
import {CurrencySignProvider} from 'App/components/items/CurrencySignProvider';
import {
  createVideoAutoplay,
  VideoAutoplayContext,
} from 'App/components/items/gallery/videoAutoplay';
import {ItemCards, type ItemCardsProps} from 'App/components/items/ItemCards';
import {ItemRow} from 'App/components/items/row/ItemRow';
import {NewItemRow} from 'App/components/items/row/NewItemRow';
import {Constants} from 'App/config/Constants';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {hasSeveralPictures} from 'App/helpers/item/photos';
import {hasWholesale} from 'App/helpers/item/prices';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {selectListType} from 'App/store/user';
import type {ListType} from 'App/store/user/state';
import {type ComponentProps, useEffect, useRef, useState} from 'react';
import {ItemList} from './ItemList';
import {useItemActions} from './useItemActions';
import {useItemImpressions} from './useItemImpressions';
import type {ItemListData} from './useItemList';

type PureItemListProps = Pick<
  ComponentProps<typeof ItemList>,
  'listRef' | 'loader' | 'header' | 'stickyHeader' | 'footer' | 'empty' | 'testID'
> &
  Pick<
    ItemCardsProps,
    | 'isWishList'
    | 'isSearch'
    | 'isAnalog'
    | 'hideRules'
    | 'selection'
    | 'onLongPress'
    | 'onPressAnalogs'
  > & {
    list: ItemListData;
    /** Overrides the user's choice between cards and rows. */
    customListType?: ListType;
    /** Adds a menu to each item, with similar items and the comparison. */
    shouldShowActions?: boolean;
    /** Replaces the menu of `shouldShowActions`. */
    onShowModalPicker?: (item: Item) => void;
  };

/**
 * Reloads the stock after the cart is emptied, because items that were in the cart may be available
 * again.
 */
const useStatusesAfterClearing = ({items = [], listId}: ItemListData) => {
  const dispatch = useAppDispatch();
  const isClearing = useAppSelector(({cart}) => cart.fetchingClearCart);
  const isFirstRun = useRef(true);
  useEffectWhenFocused(() => {
    if (!isClearing && !isFirstRun.current && items.length) {
      dispatch(itemStatusActions.itemStatusRequest({ids: items.map(({id}) => id), listId}));
    }
    isFirstRun.current = false;
  }, isClearing);
};

/** Plays the videos in the list. Starts again if the items or their arrangement change. */
const useVideoAutoplay = (arrangement: string) => {
  const [autoplay] = useState(createVideoAutoplay);
  const isFocused = useIsScreenFocused();
  // biome-ignore lint/correctness/useExhaustiveDependencies: reset when the arrangement changes
  useEffect(() => autoplay.reset, [autoplay, arrangement]);
  useEffect(() => {
    if (!isFocused) {
      // Stop the video of a hidden screen.
      autoplay.setInSight([]);
    }
  }, [autoplay, isFocused]);
  return autoplay;
};

/** List of items as cards or rows, as the user prefers. */
export const PureItemList = (props: PureItemListProps) => {
  const {list, isWishList, isSearch, isAnalog, hideRules, selection, onLongPress, onPressAnalogs} =
    props;
  const {loadedKey} = list;
  const dispatch = useAppDispatch();
  const chosenType = useAppSelector(selectListType);
  const listType = props.customListType ?? chosenType;
  const {isLandscape} = useOrientation();
  const isStretched = list.meta?.mainImageShape === Constants.mainImageShapes.stretched;

  useStatusesAfterClearing(list);
  const impressions = useItemImpressions(loadedKey);
  const autoplay = useVideoAutoplay(`${loadedKey} ${listType} ${isLandscape}`);
  const showActions = useItemActions();
  const selectVariant = (itemModificationId: number, itemId: number) =>
    dispatch(
      catalogActions.itemModificationRequest({
        itemModificationId,
        itemId,
        itemListID: list.listId,
      }),
    );
  const onShowModalActions =
    props.onShowModalPicker ?? (props.shouldShowActions ? showActions : undefined);

  const renderCard = (item: Item, index: number, row: readonly Item[]) => (
    <ItemCards
      item={item}
      index={index}
      isStretched={isStretched}
      withDots={row.some(hasSeveralPictures)}
      withBadges={row.some(neighbour => hasBadges(neighbour, HIDDEN_BADGES))}
      withWholesale={row.some(hasWholesale)}
      testID={`itemBlock-${index}`}
      isWishList={isWishList}
      isSearch={isSearch}
      isAnalog={isAnalog}
      hideRules={hideRules}
      selection={selection}
      onLongPress={onLongPress}
      onPressAnalogs={onPressAnalogs}
      onShowModalActions={onShowModalActions}
    />
  );
  const Row = useAppSelector(({stuff}) => stuff.appManifest?.isNewItemRow) ? NewItemRow : ItemRow;
  const renderRow = (item: Item, index: number) => (
    <Row
      item={item}
      index={index}
      isStretched={isStretched}
      onItemSelected={selectVariant}
      onShowModalActions={onShowModalActions}
    />
  );

  return (
    <VideoAutoplayContext value={autoplay}>
      <CurrencySignProvider isStale={list.isStale}>
        <ItemList
          list={list}
          listRef={props.listRef}
          listType={listType}
          loader={props.loader}
          renderItem={listType === 'cards' ? renderCard : renderRow}
          header={props.header}
          stickyHeader={props.stickyHeader}
          footer={props.footer}
          empty={props.empty}
          onItemsVisible={visibleItems => {
            impressions.onItemsVisible(visibleItems);
            autoplay.setInSight(visibleItems.map(({id}) => id));
          }}
          onMomentumScrollBegin={impressions.onMomentumScrollBegin}
          onMomentumScrollEnd={impressions.onMomentumScrollEnd}
          testID={props.testID}
        />
      </CurrencySignProvider>
    </VideoAutoplayContext>
  );
};
