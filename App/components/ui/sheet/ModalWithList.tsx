import type {IconComponent} from 'App/components/icons';
import {Checkmark} from 'App/components/icons/signs';
import {FText} from 'App/components/ui/text/FText';
import {useModalInset} from 'App/helpers/hooks/useBottomInset';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {described} from 'App/platform/described';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import type {ReactNode} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {CustomSwipeModal} from './CustomSwipeModal';
import {SheetClose} from './SheetClose';
import {SheetScrollView} from './SheetScrollView';

type ListOption<Value> = {
  option: Value;
  label?: string;
  /** Shown if there is no label. */
  name?: string;
  Icon?: IconComponent;
  itemId?: number | string;
  price?: number;
};

type ModalWithListProps<Value> = {
  /** Shown instead of the options. */
  children?: ReactNode;
  visibleModal: boolean;
  title?: string;
  data: readonly ListOption<Value>[];
  selected?: Value;
  /** Returns the press handler for an option's row. */
  onPress: (option: Value) => () => void;
  onPressHideModal: () => void;
  /** Shows each option's price in this currency. */
  currencySign?: string;
  isDarkMode?: boolean;
};

type OptionRowProps = {
  item: Omit<ListOption<unknown>, 'option'>;
  isSelected: boolean;
  onSelect: () => void;
  currencySign?: string;
  isDarkMode: boolean;
  testID: string;
};

const OptionRow = ({item, isSelected, onSelect, currencySign, ...props}: OptionRowProps) => {
  const {Icon} = item;
  const theme = useTheme(props.isDarkMode);
  const styles = useStyles(theme.isDarkMode);
  const text = item.label || item.name || '';
  const price = currencySign && `${setDecimalPoint(item.price ?? 0)}${currencySign}`;
  return (
    <TouchableOpacity
      activeOpacity={isSelected ? 1 : 0.2}
      onPress={onSelect}
      style={[styles.row, isSelected && styles.selected]}
      accessibilityRole="radio"
      aria-checked={isSelected}
      accessibilityLabel={text}
      {...described(price)}
      testID={props.testID}
    >
      {Icon && (
        <View style={fixed.icon}>
          <Icon />
        </View>
      )}
      <View style={fixed.texts}>
        <FText style={styles.text}>{text}</FText>
        {!!price && <FText style={styles.price}>{price}</FText>}
      </View>
      {isSelected && (
        <Checkmark width={24} height={24} color={theme.text} style={fixed.checkmark} />
      )}
    </TouchableOpacity>
  );
};

export const ModalWithList = <Value,>(props: ModalWithListProps<Value>) => {
  const {isDarkMode} = useTheme(props.isDarkMode);
  const styles = useStyles(isDarkMode);
  const inset = useModalInset();
  if (!props.visibleModal) {
    return null;
  }
  return (
    <CustomSwipeModal
      visible
      showHeader
      headerTitle={props.title}
      HeaderRightIcon={SheetClose}
      onPressHeaderRightButton={props.onPressHideModal}
      onHideModal={props.onPressHideModal}
      isDarkMode={isDarkMode}
      style={{paddingBottom: inset}}
    >
      {props.children || (
        <SheetScrollView
          showsVerticalScrollIndicator={false}
          style={styles.list}
          accessibilityRole="radiogroup"
          testID="modalWithListScreen"
        >
          {props.data.map(({option, ...item}, index) => (
            <OptionRow
              // biome-ignore lint/suspicious/noArrayIndexKey: the order of the options is fixed
              key={index}
              item={item}
              isSelected={option === props.selected}
              onSelect={props.onPress(option)}
              currencySign={props.currencySign}
              isDarkMode={isDarkMode}
              testID={`modifier-${item.itemId ?? index}`}
            />
          ))}
        </SheetScrollView>
      )}
    </CustomSwipeModal>
  );
};

const useStyles = themed(theme => ({
  list: {width: '100%', backgroundColor: theme.background},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: theme.divider,
  },
  selected: {backgroundColor: theme.backgroundSecondary},
  text: {...Fonts.type.bold16, color: theme.text},
  price: {...Fonts.type.base14, color: theme.text, marginTop: 4},
}));

const fixed = StyleSheet.create({
  icon: {margin: 16},
  texts: {flex: 1, margin: 16},
  checkmark: {marginRight: 16},
});
