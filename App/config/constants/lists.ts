import {table} from './table';

export const lists = {
  perPage: 20,
  /** Whether the server sends a list's items, its filters or both. */
  filters: {onlyItems: 0, itemsAndFilters: 1, onlyFilters: 2},
  rangeFilters: ['AggRange', 'Range'] as readonly string[],
  typesFilterForTransform: {
    oneOption: ['HasOne', 'ColoredCheckboxList', 'Color', 'AggMinQty'] as readonly string[],
    skip: ['AggRange', 'Range', 'Tree', 'Toggle'] as readonly string[],
  },
  /** Filters with at least this many values have a search field. */
  bigFiltersListSize: 25,
  noveltySlices: [
    'novelted_at',
    'is_novelty_1m',
    'is_novelty_2w',
    'is_novelty',
  ] as readonly string[],
  pageTypes: {
    hasDiscount: 'has_discount',
    promotion: 'promotion',
    newItems: 'new_items',
    catalog: 'catalog',
  },
  catalogBlocksWithProducts: [
    'SliderProducts',
    'SideBannerProducts',
    'ProductGrid',
    'Products',
  ] as readonly string[],
  /** Names of the server's lists of sorting options. */
  sortType: {
    pickup: 'Pickup',
    catalog: 'Catalog',
    wish: 'Wish',
    cart: 'Cart',
    search: 'Search',
    itemWaitingList: 'ItemWaitingList',
    orderHistory: 'OrderHistory',
    goodsOrdersHistory: 'GoodsOrdersHistory',
    jpOrganizerCabinet: 'JpOrganizerCabinet',
    itemComment: 'ItemComment',
    itemQuestions: 'ItemQuestions',
    productCardItemComment: 'ProductCardItemComment',
    productCardItemQuestions: 'ProductCardItemQuestion',
  },
  recommendationTypes: table({
    withThis: {id: 1, algo: 'tavi_rs_3'},
    similar: {id: 2, algo: 'tavi_rs_4'},
    accessories: {id: 8},
    _cart: {id: -1, algo: 'tavi_rs_test_1'},
    _lastItems: {id: -3, algo: 'tavi_rs_history'},
    other: {id: -4, algo: 'tavi_rs_test_4'},
    otherAnalogues: {id: -5, algo: 'tavi_rs_test_4_analogues'},
    searchContent: {id: -6, algo: 'tavi_rs_test_1_search'},
  }),
  /**
   * From this number of items on, the app shows "более 10 000" instead of the number. The header of
   * a list shows "10 000+" for exactly this number, and higher numbers unchanged.
   */
  maxLengthItemsSubtitle: {value: 10000, text: '10 000', newText: '10 000+'},
  minSearchLength: 1,
  listKey: {waitingList: 'waitingList'},
  /** Screens whose counters in the profile can be updated without a request. */
  profileDataComponent: {
    order: 'OrderHistory',
    reviewAndQuestions: 'UserReviewsAndQuestions',
    waitingList: 'WaitingList',
  },
  reviewStatusTypes: {moderate: 1, success: 3, declined: 4, notRated: 5},
  /**
   * An item counts as seen after it has covered this percentage of the list for this time, in
   * milliseconds. `useViewableItems` has another rule for smaller items.
   */
  viewAbilityConfig: {minimumViewTime: 450, viewAreaCoveragePercentThreshold: 60},
} as const;
