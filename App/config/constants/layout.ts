import {deviceConfig} from 'App/config/deviceConfig';

const {isIOS} = deviceConfig;

export const layout = {
  iphone6Width: 375,
  /** Counters on tab icons show "99+" from here on. */
  largeCountIconBadge: 100,
  toastType: {success: 'success', error: 'error', warning: 'warning', info: 'info'},
  hapticTriggerType: isIOS ? 'impactLight' : 'impactMedium',
  TrademarksTabLabels: {our: 'Тавимарт', other: 'Другие'},
  swiperRemoveActionProps: {title: 'Удалить', Icon: 'Trash', testID: 'trash-', type: 'delete'},
} as const;
