import {deviceConfig} from 'App/config/deviceConfig';
import {HOME_HEADER_HEIGHT} from 'App/config/headerHeight';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions, type ToastMessage} from 'App/store/stuff';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {CustomToast} from './CustomToast';

/**
 * Toasts below the screen's header. A new toast replaces earlier ones that would disappear
 * automatically.
 */
export const ToastColumn = ({toasts}: {toasts: ToastMessage[]}) => {
  const dispatch = useAppDispatch();
  const {top} = useSafeAreaInsets();

  useEffect(() => {
    for (const {id, params} of toasts.slice(0, -1)) {
      if (!params?.hideManually) {
        dispatch(stuffActions.hideToastMessage(id));
      }
    }
  }, [toasts, dispatch]);

  const hide = ({id, params}: ToastMessage, isClosedByUser: boolean) => {
    params?.onHide?.(isClosedByUser);
    // Remove the toast here, so that `onHide` doesn't have to.
    dispatch(stuffActions.hideToastMessage(id));
  };

  return (
    // Don't add the status bar on iOS, because the height of the header includes it there.
    <View style={[styles.column, {top: HOME_HEADER_HEIGHT + (deviceConfig.isIOS ? 0 : top)}]}>
      {toasts.map(toast => (
        <CustomToast
          key={toast.id}
          {...toast.params}
          type={toast.toastType}
          text={toast.text}
          onHide={isClosedByUser => hide(toast, isClosedByUser)}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  column: {
    position: 'absolute',
    width: '100%',
    alignItems: 'center',
    zIndex: 999,
    pointerEvents: 'box-none',
  },
});
