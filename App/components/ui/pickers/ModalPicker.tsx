import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Modal} from 'App/platform/Modal';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {withoutOutline} from 'App/theme/withoutOutline';
import {type Ref, useImperativeHandle, useState} from 'react';
import {
  Pressable,
  type StyleProp,
  type TextStyle,
  TouchableOpacity,
  useWindowDimensions,
  View,
} from 'react-native';
import Animated, {SlideInDown} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

export type ModalPickerHandle = {show: () => void; hide: () => void};

type PopupAction = {
  label: string;
  /** Passed to `onSubmit`. If undefined, `handlerProps` or the action's index is passed instead. */
  option?: unknown;
  handler?: string;
  handlerProps?: unknown;
  params?: unknown;
  style?: StyleProp<TextStyle>;
};

type ModalPickerProps = {
  ref?: Ref<ModalPickerHandle>;
  popupActions: readonly PopupAction[];
  // biome-ignore lint/suspicious/noExplicitAny: callers know the types of the values in their actions
  onSubmit: (value: any, handler: string, params?: any) => void;
  onClose?: () => void;
  nameCloseButton?: string;
  isDarkMode?: boolean;
};

const {isTablet} = deviceConfig;
const SLIDE_MS = 400;
const LOW_WINDOW = 700;

const getValue = ({option, handlerProps}: PopupAction, index: number) => {
  if (option !== undefined) {
    return option;
  }
  return handlerProps || index;
};

/** Sheet with a list of actions: at the bottom of a phone, in the middle of a tablet. */
export const ModalPicker = ({ref, ...props}: ModalPickerProps) => {
  const {popupActions, nameCloseButton = 'Отмена'} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const styles = useStyles(isDarkMode);
  const insets = useSafeAreaInsets();
  const {height} = useWindowDimensions();
  const [isVisible, setIsVisible] = useState(false);
  const hide = () => {
    props.onClose?.();
    setIsVisible(false);
  };
  useImperativeHandle(ref, () => ({show: () => setIsVisible(true), hide}));

  const choose = (action: PopupAction, index: number) => {
    props.onSubmit(getValue(action, index), action.handler ?? '', action.params);
    hide();
  };
  const isLow = !isTablet && height < LOW_WINDOW;
  // On tablets, there is enough space next to the list to press there and close it. Only a single
  // action still gets a close button.
  const hasClose = !isTablet || popupActions.length === 1;

  return (
    <Modal
      transparent
      visible={isVisible}
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      supportedOrientations={['portrait', 'landscape']}
      onRequestClose={hide}
      accessibilityLabel="Выберите действие"
    >
      <View style={styles.screen}>
        <Pressable
          style={styles.ground}
          onPress={hide}
          accessibilityRole="button"
          accessibilityLabel="Закрыть окно"
        />
        <Animated.View
          entering={isTablet ? undefined : SlideInDown.duration(SLIDE_MS)}
          style={[styles.sheet, !isTablet && {paddingBottom: insets.bottom + 10}]}
          accessibilityViewIsModal
          testID="modalMenu"
        >
          <ScrollView style={styles.group} bounces={false}>
            {popupActions.map((action, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the order of actions is fixed
              <View key={index} testID={`modalPicker-${index}`}>
                {index > 0 && <Separator isDarkMode={isDarkMode} />}
                <TouchableOpacity
                  activeOpacity={0.5}
                  style={[styles.row, isLow && styles.lowRow]}
                  onPress={() => choose(action, index)}
                  accessibilityRole="button"
                  accessibilityLabel={action.label}
                >
                  <FText style={[styles.label, action.style]}>{action.label}</FText>
                </TouchableOpacity>
              </View>
            ))}
          </ScrollView>
          {hasClose && (
            <TouchableOpacity
              activeOpacity={0.5}
              style={[styles.group, styles.close]}
              onPress={hide}
              accessibilityRole="button"
              accessibilityLabel={nameCloseButton}
            >
              <FText style={styles.closeText}>{nameCloseButton}</FText>
            </TouchableOpacity>
          )}
        </Animated.View>
      </View>
    </Modal>
  );
};

const useStyles = themed(theme => ({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: isTablet ? 'center' : 'flex-end',
  },
  ground: {
    ...withoutOutline,
    position: 'absolute',
    width: '100%',
    height: '100%',
    backgroundColor: isTablet ? Colors.black54 : Colors.black24,
  },
  sheet: {width: isTablet ? '50%' : '100%', maxHeight: '90%', paddingHorizontal: 5},
  group: {flexGrow: 0, borderRadius: 10, backgroundColor: theme.backgroundSecondary},
  row: {paddingVertical: 15, paddingHorizontal: 16},
  lowRow: {paddingVertical: 11},
  label: {...Fonts.type.base14, textAlign: 'center', color: theme.accent},
  close: {marginTop: 5, paddingVertical: 15, backgroundColor: theme.control},
  closeText: {
    ...(isTablet ? Fonts.type.base14 : Fonts.type.bold14),
    textAlign: 'center',
    color: isTablet ? Colors.red : theme.accent,
  },
}));
