import {deviceConfig} from 'App/config/deviceConfig';
import {HEADER_HEIGHT} from 'App/config/headerHeight';
import {Dimensions} from 'react-native';

const {isIOS, hasNotch, hasNotchIos} = deviceConfig;

const iosToastOffset = hasNotchIos ? 44 : 20;

export const layout = {
  edges: {top: ['top'], bottom: ['bottom']},
  iphone6Width: 375,
  isSmallHeightDevice: Dimensions.get('window').height < 550,
  infinityBorderRadius: 99999,
  /** Counters on tab icons show "99+" from here on. */
  largeCountIconBadge: 100,
  toastType: {success: 'success', error: 'error', warning: 'warning', info: 'info'},
  defaultToastOffset: isIOS ? iosToastOffset : 0,
  hapticTriggerType: isIOS ? 'impactLight' : 'impactMedium',
  keyboardPaddingBehavior: {behavior: 'padding', keyboardVerticalOffset: HEADER_HEIGHT},
  keyboardOrderPaddingBehavior: {
    behavior: 'padding',
    keyboardVerticalOffset: hasNotch ? 168 : 142,
  },
  keyboardCartPaddingBehavior: {
    behavior: 'padding',
    keyboardVerticalOffset: isIOS ? undefined : 26,
  },
  TrademarksTabLabels: {our: 'Тавимарт', other: 'Другие'},
  swiperRemoveActionProps: {title: 'Удалить', Icon: 'Trash', testID: 'trash-', type: 'delete'},
} as const;
