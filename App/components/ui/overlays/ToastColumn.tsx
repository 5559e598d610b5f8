import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions, type ToastMessage} from 'App/store/stuff';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {CustomToast, type ToastOptions} from './CustomToast';

/** A moment in which the newer toast can be seen to come. */
const OVERLAP_MS = 90;

/** A newer toast takes the place of those that would go by themselves. */
export const ToastColumn = ({toasts}: {toasts: ToastMessage[]}) => {
  const dispatch = useAppDispatch();
  const insets = useSafeAreaInsets();

  useEffect(() => {
    const outdated = toasts.slice(0, -1).filter(({params}) => !params?.hideManually);
    const timer = setTimeout(() => {
      for (const {id} of outdated) {
        dispatch(stuffActions.hideToastMessage(id));
      }
    }, OVERLAP_MS);
    return () => clearTimeout(timer);
  }, [toasts, dispatch]);

  const hide = ({id, params}: ToastMessage, isClosedByUser: boolean) => {
    // Some requests follow how their toast ends; they may also remove it, which does no harm.
    (params?.onHide as ((isClosedByUser: boolean) => void) | undefined)?.(isClosedByUser);
    dispatch(stuffActions.hideToastMessage(id));
  };

  return (
    <View style={[styles.column, {top: insets.top + Constants.defaultToastOffset + 4}]}>
      {toasts.map(toast => (
        <CustomToast
          key={toast.id}
          {...(toast.params as ToastOptions)}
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
