import type {Comparator} from 'App/components/withComparator';

/** Home, catalogue, search, the item page. */
export const catalogueComparators = {
  pureItemList: {
    strict: `
      fetchingItemList isDarkMode itemListID isWishList listTestID showModalPicker
      isSelectableItems collectionId query isSinglePhoto emptyType notToRequestDelivery showList
      shouldShowActions currencySign listType isConnected isOpenSwipeModal isNeedUpdateItemStatus
      isLandscape`,
    deep: 'meta route extraData selectedItemList popupActions data error itemStatus',
  },
  itemList: {
    strict: `
      fetching error isDarkMode listType disableBounce needToRequestDelivery showModalPicker
      itemListID isLoggedIn selectedCityID isConnected currencySign isScreenFocused zoomImageIndex
      isLandscape`,
    deep: `
      data meta listFooterComponentStyle extraData contentContainerStyle itemsDelivery
      popupActions`,
  },
  itemRow: {
    strict: `
      loadingModification isDarkMode isSelectableItems isSelectedItem isConnected user.is_mature disabled
      currencySign isAdult position showModalPicker weightAndVolumeMarkup isPrivatePerson`,
    deep: 'itemStatus',
  },
  modalModifiers: {
    strict: 'loadingModification isItemView isDarkMode isCards',
    deep: 'item itemStatus sizeTableLink modifiersGroup',
  },
  itemsTile: {
    strict: 'isDarkMode currencySign isConnected isLandscape isNeedUpdateItemStatus',
    deep: 'item',
  },
  relatedItemBlocks: {
    strict: `
      isItemExists isDarkMode selectedCity isConnected error orderSuccess fetchingClearCart
      isAdult fetchingPersonalRecommendations`,
    deep: 'relatedItems items currency',
  },
  relatedItem: {
    strict: 'hideWish testID isDarkMode withBadges isConnected error isAdult isLast',
    deep: 'relatedItem currency style itemStatus',
  },
  imageSwiper: {
    strict: 'isDarkMode autoplay shouldShowVideo shouldHideBullets video isLandscape',
    deep: 'photos photos3d imageCarouselStyle imageStyle',
  },
  blockCatalog: {
    strict: 'currencySign isAdult isDarkMode isLandscape isPrivatePerson',
    deep: 'data meta productBlocks',
  },
  listBlock: {
    strict: 'uri isDarkMode sort countItems isLandscape',
    deep: 'componentTemplate stickyHeaderIndices selectedFilters deletedIndexes itemStatus',
  },
  banners: {
    strict: 'isDarkMode isUpdateBanners hideBlock height',
    deep: 'banners screen containerStyle',
  },
  carouselStories: {strict: 'title isDarkMode cityId isLandscape', deep: 'queryParams data'},
} satisfies Record<string, Comparator>;
