import {deviceConfig} from 'App/config/deviceConfig';
import type {NativeStackNavigationOptions} from '@react-navigation/native-stack';
import {createStack, type StackSettings} from './createStack';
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
import type {CommonParams, TabName} from './routes';
import type {AnyGroup} from './screen';

type FlowSettings = StackSettings & {
  /** Screen options of the whole flow. By default, the user can close it with a swipe on iOS. */
  options?: NativeStackNavigationOptions;
  initialParams?: CommonParams;
  /** Tab below the flow if a URL opens the flow. "Back" leads there. */
  tab?: TabName;
};

/** Creates a flow: a stack of pages that covers the tabs. */
const flow = <const Groups extends readonly AnyGroup[]>(
  groups: Groups,
  {options, initialParams, tab = 'TabCatalog', ...settings}: FlowSettings = {},
) => ({
  groups,
  component: createStack(groups, settings),
  options: {gestureEnabled: deviceConfig.isIOS, ...options},
  initialParams,
  tab,
  /**
   * Name of the first page. Undefined if the settings don't name one, or choose it by the params.
   */
  first: typeof settings.first === 'string' ? settings.first : undefined,
});

const NO_SWIPE = {gestureEnabled: false};

export const flows = {
  JP: flow([JPScreens, ItemScreens, QuestionAndReviewScreens], {
    first: ({isOpen}) => (isOpen ? 'JPMain' : 'JPOpen'),
  }),
  StepsOrder: flow(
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
    {first: 'OrderSteps', isSwipeDisabled: true, options: NO_SWIPE, tab: 'TabCart'},
  ),
  Social: flow([SocialScreens, DeliveryScreens], {isSwipeDisabled: true}),
  SignUp: flow([SignUpScreens, DeliveryScreens, ContentScreens], {
    isSwipeDisabled: true,
    options: NO_SWIPE,
  }),
  OrderInfo: flow(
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
    {forwardsParams: true},
  ),
  StoryBook: flow([ContentScreens], {first: 'ContentClosable'}),
  Verifications: flow([VerificationScreens], {options: NO_SWIPE}),
  ContentScreens: flow([
    ContentScreens,
    CatalogScreens,
    ItemScreens,
    QuestionAndReviewScreens,
    PromotionsScreens,
  ]),
  SignScreens: flow([AuthScreens, SocialScreens, ContentScreens], {
    isSwipeDisabled: true,
    options: NO_SWIPE,
  }),
  OtherItemList: flow(
    [OtherItemListScreens, ItemScreens, CatalogScreens, QuestionAndReviewScreens, DeliveryScreens],
    {forwardsParams: true},
  ),
  NotInStockOrderItems: flow(
    [
      NotInStockOrderItemsScreens,
      ProfileScreens,
      ItemScreens,
      CatalogScreens,
      QuestionAndReviewScreens,
    ],
    {forwardsParams: true},
  ),
  Consultant: flow([ConsultantScreens], {forwardsParams: true}),
  RefundForm: flow([RefundFormScreens, ProfileScreens, DeliveryScreens], {
    forwardsParams: true,
    isSwipeDisabled: true,
    options: NO_SWIPE,
  }),
  SearchPhoto: flow(
    [SearchPhotoScreens, SearchScreens, ItemScreens, CatalogScreens, QuestionAndReviewScreens],
    {forwardsParams: true, options: NO_SWIPE, initialParams: {title: 'Поиск по фото'}},
  ),
  Story: flow(
    [
      CatalogScreens,
      MainScreens,
      StoryScreens,
      ItemScreens,
      ContentScreens,
      OtherItemListScreens,
      QuestionAndReviewScreens,
    ],
    {
      first: 'Story',
      forwardsParams: true,
      options: {...NO_SWIPE, presentation: 'containedTransparentModal'},
    },
  ),
};
