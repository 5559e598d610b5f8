import {table} from './table';

export const lists = {
  perPage: 20,
  /** What a list request answers with. */
  filters: {onlyItems: 0, itemsAndFilters: 1, onlyFilters: 2},
  rangeFilters: ['AggRange', 'Range'] as readonly string[],
  dictionaryFilters: ['HasOne', 'ColoredCheckboxList', 'Color'] as readonly string[],
  typesFilterForTransform: {
    oneOption: ['HasOne', 'ColoredCheckboxList', 'Color', 'AggMinQty'] as readonly string[],
    skip: ['AggRange', 'Range', 'Tree', 'Toggle'] as readonly string[],
  },
  /** From this many values on a filter has a search field. */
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
  /** The names under which the server lists the ways to sort. */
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
  /** From 10 000 on a count of items isn't given exactly. */
  maxLengthItemsSubtitle: {value: 10000, text: '10 000', newText: '10 000+'},
  minSearchLength: 1,
  listKey: {waitingList: 'waitingList'},
  /** Screens behind the rows of the profile whose counters change without a request. */
  profileDataComponent: {
    order: 'OrderHistory',
    reviewAndQuestions: 'UserReviewsAndQuestions',
    waitingList: 'WaitingList',
  },
  reviewStatusTypes: {moderate: 1, success: 3, declined: 4, notRated: 5},
  optimizationListParameters: {
    maxToRenderPerBatch: 11,
    updateCellsBatchingPeriod: 64,
    windowSize: 11,
    initialNumToRender: 4,
  },
  scrollIndicatorInsets: {right: 1},
  /** When a banner or block counts as seen. */
  viewAbilityConfig: {minimumViewTime: 450, viewAreaCoveragePercentThreshold: 60},
} as const;
