import {createStack} from './createStack';
import {
  AuthScreens,
  CatalogScreens,
  ClaimScreens,
  ConsultantScreens,
  ContentScreens,
  CreateOrderScreens,
  DeliveryScreens,
  ItemScreens,
  JPOrganizersScreens,
  JPScreens,
  MainScreens,
  NotInStockOrderItemsScreens,
  OrderInfoScreens,
  OrdersScreens,
  OtherItemListScreens,
  ProfileScreens,
  PromotionsScreens,
  QuestionAndReviewScreens,
  RefundFormScreens,
  SearchPhotoScreens,
  SearchScreens,
  SignUpScreens,
  SocialScreens,
  StoryScreens,
  VerificationScreens,
} from './registry';

// Flows that cover the tabs, each a stack of its own.

export const OrderStepsNavigator = createStack(
  [
    DeliveryScreens,
    JPOrganizersScreens,
    CreateOrderScreens,
    ItemScreens,
    VerificationScreens,
    ContentScreens,
    OrderInfoScreens,
    OtherItemListScreens,
    SocialScreens,
    OrdersScreens,
    QuestionAndReviewScreens,
  ],
  {first: 'OrderSteps', isFixed: true},
);

export const StoryBookNavigator = createStack([ContentScreens], {first: 'ContentClosable'});

export const SocialAuthNavigator = createStack([SocialScreens, DeliveryScreens], {isFixed: true});

export const SignUpNavigator = createStack([SignUpScreens, DeliveryScreens, ContentScreens], {
  isFixed: true,
});

export const OrderInfoNavigator = createStack(
  [
    OrderInfoScreens,
    OrdersScreens,
    ItemScreens,
    CatalogScreens,
    ClaimScreens,
    ContentScreens,
    DeliveryScreens,
    SocialScreens,
    RefundFormScreens,
    QuestionAndReviewScreens,
  ],
  {handsDownParams: 'toAll'},
);

export const VerificationNavigator = createStack([VerificationScreens]);

export const JPNavigator = createStack([JPScreens, ItemScreens, QuestionAndReviewScreens], {
  first: ({isOpen}) => (isOpen ? 'JPMain' : 'JPOpen'),
});

export const ContentScreensNavigator = createStack([
  ContentScreens,
  CatalogScreens,
  ItemScreens,
  QuestionAndReviewScreens,
  PromotionsScreens,
]);

export const SignNavigator = createStack([AuthScreens, SocialScreens, ContentScreens], {
  isFixed: true,
});

export const OtherItemListNavigator = createStack(
  [OtherItemListScreens, ItemScreens, CatalogScreens, QuestionAndReviewScreens, DeliveryScreens],
  {handsDownParams: 'toAll'},
);

export const NotInStockOrderItemsNavigator = createStack(
  [
    NotInStockOrderItemsScreens,
    ProfileScreens,
    ItemScreens,
    CatalogScreens,
    QuestionAndReviewScreens,
  ],
  {handsDownParams: 'toAll'},
);

export const ConsultantNavigator = createStack([ConsultantScreens], {handsDownParams: 'toAll'});

export const RefundFormNavigator = createStack(
  [RefundFormScreens, ProfileScreens, DeliveryScreens],
  {handsDownParams: 'toAll', isFixed: true},
);

export const SearchPhotoScreenNavigator = createStack(
  [SearchPhotoScreens, SearchScreens, ItemScreens, CatalogScreens, QuestionAndReviewScreens],
  {handsDownParams: 'toFirst'},
);

export const StoryScreenNavigator = createStack(
  [
    CatalogScreens,
    MainScreens,
    StoryScreens,
    ItemScreens,
    ContentScreens,
    OtherItemListScreens,
    QuestionAndReviewScreens,
  ],
  {first: 'Story', handsDownParams: 'toAll'},
);
