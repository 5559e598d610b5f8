import {omit} from 'es-toolkit/object/omit';
import {createStack} from './createStack';
import {
  CartScreens,
  CatalogScreens,
  ClaimScreens,
  ContentScreens,
  CreateOrderScreens,
  DeliveryScreens,
  DeveloperScreens,
  IssueReportScreens,
  ItemScreens,
  JPScreens,
  MainScreens,
  OrderHistoryScreens,
  OrdersScreens,
  ProfileScreens,
  PromotionsScreens,
  QuestionAndReviewScreens,
  ReasonDeleteAccountScreens,
  RefundFormScreens,
  SearchScreens,
  SocialScreens,
  WishScreens,
} from './registry';

/** Screens of each tab. The first one is the tab's first page. */
export const tabGroups = {
  TabCatalog: [
    MainScreens,
    CatalogScreens,
    ItemScreens,
    PromotionsScreens,
    DeliveryScreens,
    IssueReportScreens,
    QuestionAndReviewScreens,
    ProfileScreens,
    ContentScreens,
    ClaimScreens,
    RefundFormScreens,
    OrdersScreens,
  ],
  TabSearch: [
    SearchScreens,
    ItemScreens,
    CatalogScreens,
    DeliveryScreens,
    PromotionsScreens,
    ProfileScreens,
    QuestionAndReviewScreens,
    ClaimScreens,
    RefundFormScreens,
  ],
  TabCart: [
    CartScreens,
    ItemScreens,
    DeliveryScreens,
    CatalogScreens,
    ProfileScreens,
    QuestionAndReviewScreens,
    ClaimScreens,
    RefundFormScreens,
  ],
  TabWish: [
    WishScreens,
    ItemScreens,
    CatalogScreens,
    ProfileScreens,
    QuestionAndReviewScreens,
    DeliveryScreens,
    ClaimScreens,
    RefundFormScreens,
  ],
  TabProfile: [
    ProfileScreens,
    OrderHistoryScreens,
    ItemScreens,
    OrdersScreens,
    DeliveryScreens,
    DeveloperScreens,
    ClaimScreens,
    SocialScreens,
    IssueReportScreens,
    JPScreens,
    CatalogScreens,
    QuestionAndReviewScreens,
    // Leave out the pages that end an order, because in a tab, "back" would return to them. The
    // checkout flow contains them and closes afterwards.
    omit(CreateOrderScreens, ['InstantPaymentGateway', 'OrderDone']),
    ContentScreens,
    ReasonDeleteAccountScreens,
    RefundFormScreens,
  ],
} as const;

export const CatalogNavigator = createStack(tabGroups.TabCatalog);
export const SearchNavigator = createStack(tabGroups.TabSearch);
export const CartNavigator = createStack(tabGroups.TabCart);
export const WishNavigator = createStack(tabGroups.TabWish);
export const ProfileNavigator = createStack(tabGroups.TabProfile);
