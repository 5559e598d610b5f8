import {FText} from 'App/components/ui/text/FText';
import {Modal} from 'App/platform/Modal';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {withoutOutline} from 'App/theme/withoutOutline';
import {type Ref, useImperativeHandle, useState} from 'react';
import {
  Pressable,
  type StyleProp,
  TouchableOpacity,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

export type PickerHandle = {show: () => void; setModalVisible: (isVisible: boolean) => void};

type PickerProps<Option> = {
  ref?: Ref<PickerHandle>;
  items: readonly {option: Option; label: string}[];
  selectedOption?: Option;
  hideSelectedOption?: boolean;
  title?: string;
  onSubmit: (option: Option) => void;
  /** Called when the user closes the list without selecting an option. */
  onPressToggle?: () => void;
  styleContainer?: StyleProp<ViewStyle>;
  isDarkMode?: boolean;
};

/** Minimum space between a long list and the safe areas at the top and the bottom. */
const EDGE = 15;

/** List of options in the middle of the screen. */
export const Picker = <Option,>({ref, ...props}: PickerProps<Option>) => {
  const {items, selectedOption, hideSelectedOption, title, onSubmit} = props;
  const styles = useStyles(props.isDarkMode);
  const {width} = useWindowDimensions();
  const {top, bottom} = useSafeAreaInsets();
  const [isVisible, setIsVisible] = useState(false);
  const [selected, setSelected] = useState(selectedOption);
  const [lastProp, setLastProp] = useState(selectedOption);
  if (lastProp !== selectedOption) {
    setLastProp(selectedOption);
    setSelected(selectedOption);
  }
  useImperativeHandle(ref, () => ({
    show: () => setIsVisible(true),
    setModalVisible: setIsVisible,
  }));

  const dismiss = () => {
    props.onPressToggle?.();
    setIsVisible(false);
  };
  const choose = (option: Option) => {
    setSelected(option);
    setIsVisible(false);
    onSubmit(option);
  };

  return (
    <Modal
      transparent
      visible={isVisible}
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      supportedOrientations={['portrait', 'landscape']}
      onRequestClose={dismiss}
    >
      <Pressable style={styles.ground} onPress={dismiss} accessible={false}>
        <ScrollView
          style={[
            styles.card,
            {width: width / 1.4, marginTop: top + EDGE, marginBottom: bottom + EDGE},
            props.styleContainer,
          ]}
          contentContainerStyle={styles.content}
          bounces={false}
          accessibilityRole="radiogroup"
          accessibilityLabel={title}
        >
          {!!title && (
            <FText style={styles.title} accessibilityRole="header">
              {title}
            </FText>
          )}
          {items.map(({option, label}, index) => {
            const isSelected = !hideSelectedOption && option === selected;
            return (
              <TouchableOpacity
                // biome-ignore lint/suspicious/noArrayIndexKey: options can have any type and occur twice
                key={index}
                style={[styles.row, isSelected && styles.selected]}
                onPress={() => choose(option)}
                accessibilityRole={hideSelectedOption ? 'button' : 'radio'}
                aria-checked={hideSelectedOption ? undefined : isSelected}
                accessibilityLabel={label}
              >
                <FText style={styles.label}>{label}</FText>
              </TouchableOpacity>
            );
          })}
        </ScrollView>
      </Pressable>
    </Modal>
  );
};

const useStyles = themed(theme => ({
  ground: {
    ...withoutOutline,
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.black70,
  },
  card: {flexGrow: 0, borderRadius: 4, backgroundColor: theme.background},
  content: {paddingVertical: 10},
  title: {
    ...Fonts.type.bold16,
    color: theme.text,
    paddingVertical: 10,
    paddingHorizontal: Metrics.paddingHorizontal,
  },
  row: {paddingVertical: 10, paddingLeft: 20, paddingRight: 10},
  selected: {backgroundColor: theme.isDarkMode ? Colors.grey76 : Colors.black12},
  label: {...Fonts.type.base16, color: theme.text},
}));
