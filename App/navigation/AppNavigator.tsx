import {CloseIcon} from 'App/components/icons';
import {deviceConfig} from 'App/config/deviceConfig';
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import {screenLayout} from './createStack';
import {
  ConsultantNavigator,
  ContentScreensNavigator,
  JPNavigator,
  NotInStockOrderItemsNavigator,
  OrderInfoNavigator,
  OrderStepsNavigator,
  OtherItemListNavigator,
  RefundFormNavigator,
  SearchPhotoScreenNavigator,
  SignNavigator,
  SignUpNavigator,
  SocialAuthNavigator,
  StoryBookNavigator,
  StoryScreenNavigator,
  VerificationNavigator,
} from './flows';
import {NavBar} from './header/NavBar';
import {screen, toCome} from './screen';
import {TabsNavigator} from './TabsNavigator';

const Stack = createNativeStackNavigator();

const SWIPE_ON_IOS: NativeStackNavigationOptions = {gestureEnabled: deviceConfig.isIOS};
const NO_SWIPE: NativeStackNavigationOptions = {gestureEnabled: false};

const ImageViewer3d = screen(toCome, SWIPE_ON_IOS);
const OrderFeedbackForm = screen(
  toCome,
  NavBar({
    shouldHideSubtitle: true,
    hideRightButtons: true,
    hideBottomBorder: true,
    leftButtonProps: {
      Icon: CloseIcon,
      accessibilityLabel: 'Закрыть окно',
      style: {marginLeft: 16, marginTop: 16},
    },
  }),
);

/** The outermost stack: the tabs, and the flows that cover them. */
export const AppNavigator = () => (
  <Stack.Navigator
    initialRouteName="Main"
    screenLayout={screenLayout}
    screenOptions={{headerShown: false, presentation: 'card', headerBackVisible: false}}
  >
    <Stack.Screen name="Main" component={TabsNavigator} />
    <Stack.Screen name="JP" component={JPNavigator} options={SWIPE_ON_IOS} />
    <Stack.Screen name="StepsOrder" component={OrderStepsNavigator} options={NO_SWIPE} />
    <Stack.Screen name="Social" component={SocialAuthNavigator} options={SWIPE_ON_IOS} />
    <Stack.Screen name="SignUp" component={SignUpNavigator} options={NO_SWIPE} />
    <Stack.Screen name="OrderInfo" component={OrderInfoNavigator} options={SWIPE_ON_IOS} />
    <Stack.Screen name="StoryBook" component={StoryBookNavigator} options={SWIPE_ON_IOS} />
    <Stack.Screen name="Verifications" component={VerificationNavigator} options={NO_SWIPE} />
    <Stack.Screen
      name="ContentScreens"
      component={ContentScreensNavigator}
      options={SWIPE_ON_IOS}
    />
    <Stack.Screen name="SignScreens" component={SignNavigator} options={NO_SWIPE} />
    <Stack.Screen name="OtherItemList" component={OtherItemListNavigator} options={SWIPE_ON_IOS} />
    <Stack.Screen
      name="NotInStockOrderItems"
      component={NotInStockOrderItemsNavigator}
      options={SWIPE_ON_IOS}
    />
    <Stack.Screen name="Consultant" component={ConsultantNavigator} options={SWIPE_ON_IOS} />
    <Stack.Screen name="RefundForm" component={RefundFormNavigator} options={NO_SWIPE} />
    <Stack.Screen
      name="SearchPhoto"
      component={SearchPhotoScreenNavigator}
      options={NO_SWIPE}
      initialParams={{title: 'Поиск по фото'}}
    />
    <Stack.Screen
      name="Story"
      component={StoryScreenNavigator}
      options={{...NO_SWIPE, presentation: 'containedTransparentModal'}}
    />
    <Stack.Screen name="ImageViewer3d" {...ImageViewer3d} />
    <Stack.Screen name="OrderFeedbackForm" {...OrderFeedbackForm} />
  </Stack.Navigator>
);
