import {deviceConfig} from 'App/config/deviceConfig';

const {isIOS} = deviceConfig;

export const layout = {
  iphone6Width: 375,
  /** From this value on, counters on tab icons show "99+". */
  largeCountIconBadge: 100,
  toastType: {success: 'success', error: 'error', warning: 'warning', info: 'info'},
  hapticTriggerType: isIOS ? 'impactLight' : 'impactMedium',
  TrademarksTabLabels: {our: 'Тавимарт', other: 'Другие'},
  swiperRemoveActionProps: {title: 'Удалить', Icon: 'Trash', testID: 'trash-', type: 'delete'},
} as const;
