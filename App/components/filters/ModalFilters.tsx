import {Checkmark} from 'App/components/icons/signs';
import {ItemCheckBox} from 'App/components/ui/buttons/ItemCheckBox';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {toList} from 'App/helpers/server/coerce';
import type {BlockFilters} from 'App/store/block';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {ApplyButton} from './ApplyButton';

type OptionValue = BlockFilters[string][number];

export type ModalFilterOption = {
  label: string;
  value: OptionValue;
  subtitle?: string;
  /** Undefined if the option can always be selected. */
  isEnabled?: boolean;
  /**
   * Whether the option was selected when `items` was created. The current selection is in
   * `selectedFilters`.
   */
  isSelected?: boolean;
};

export type ModalFilterGroup = {
  /** Key of the group in the selection. */
  queryParam: string;
  title?: string;
  items?: ModalFilterOption[];
};

type ModalFiltersProps = {
  title?: string;
  items?: ModalFilterGroup[];
  selectedFilters?: BlockFilters;
  setFilter?: (choice: {type: string; value: OptionValue}) => void;
  /** Called with the initial selection if the user closes the sheet without applying a new one. */
  resetFilters?: (selection: BlockFilters) => void;
  onSubmit: () => void;
  /** Called when the sheet closes, whether or not the selection was applied. */
  onClose: () => void;
  /** Shows check boxes in several columns if there is room. */
  isPoints?: boolean;
};

const useColumns = () => {
  const {width} = useOrientation().screen;
  if (width >= 720) {
    return 3;
  }
  return width >= 480 ? 2 : 1;
};

type ModalFilterListItemProps = {
  option: ModalFilterOption;
  isChosen: boolean;
  isInColumns?: boolean;
  onPress: () => void;
  testID: string;
};

const ModalFilterListItem = ({
  option,
  isChosen,
  isInColumns,
  ...props
}: ModalFilterListItemProps) => {
  const {label, subtitle, isEnabled = true, isSelected: wasSelected} = option;
  const styles = useStyles();
  const columns = useColumns();
  // A selected option can be cleared, even if it isn't enabled.
  const isDisabled = !isEnabled && !wasSelected;
  return (
    <TouchableOpacity
      style={[ApplicationStyles.choiceRow, isInColumns && {width: `${Math.floor(100 / columns)}%`}]}
      disabled={isDisabled}
      onPress={props.onPress}
      accessibilityRole="checkbox"
      accessibilityLabel={`${label} ${subtitle ?? ''}`.trim()}
      aria-checked={isChosen}
      aria-disabled={isDisabled}
      testID={isInColumns ? `${label}-${!isDisabled}` : props.testID}
    >
      {isInColumns && <ItemCheckBox isSelected={isChosen} />}
      <View style={fixed.texts}>
        <FText style={[styles.label, isDisabled && styles.disabled]}>{label}</FText>
        {!!subtitle && (
          <FText style={[styles.subtitle, isDisabled && styles.disabled]}>{subtitle}</FText>
        )}
      </View>
      {isChosen && !isInColumns && <Checkmark color={styles.label.color} />}
    </TouchableOpacity>
  );
};

/**
 * Sheet with groups of filter options, for server-driven lists and for pickup points. Open as long
 * as it is mounted.
 */
export const ModalFilters = ({items, selectedFilters = {}, ...props}: ModalFiltersProps) => {
  const {title, isPoints: isInColumns} = props;
  const styles = useStyles();
  const [initialSelection] = useState(selectedFilters);
  const dismiss = () => {
    props.onClose();
    props.resetFilters?.(initialSelection);
  };
  return (
    <CustomSwipeModal
      visible
      showHeader
      headerTitle={title}
      HeaderRightIcon={SheetClose}
      onPressHeaderRightButton={dismiss}
      onHideModal={dismiss}
    >
      <SheetScrollView
        showsVerticalScrollIndicator={false}
        accessibilityLabel={title}
        testID="modalFiltersScreen"
      >
        {toList(items).map(({queryParam, title: groupTitle, items: options}) => (
          <View key={queryParam} style={isInColumns && fixed.group}>
            {!!groupTitle && (
              <FText style={styles.title} accessibilityRole="header">
                {groupTitle}
              </FText>
            )}
            {toList(options).map((option, index) => (
              <ModalFilterListItem
                key={option.label}
                option={option}
                isChosen={!!selectedFilters[queryParam]?.includes(option.value)}
                isInColumns={isInColumns}
                onPress={() => props.setFilter?.({type: queryParam, value: option.value})}
                testID={`${queryParam}-${index}`}
              />
            ))}
          </View>
        ))}
      </SheetScrollView>
      <ApplyButton
        title="Показать"
        onPress={() => {
          props.onClose();
          props.onSubmit();
        }}
        testID="applyButton"
      />
    </CustomSwipeModal>
  );
};

const useStyles = themed(theme => ({
  title: {
    ...Fonts.type.bold16,
    color: theme.text,
    width: '100%',
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 8,
  },
  label: {...Fonts.type.base14, color: theme.text},
  subtitle: {...Fonts.type.base12, color: theme.textMuted},
  disabled: {color: theme.textDisabled},
}));

const fixed = StyleSheet.create({
  group: {flexDirection: 'row', flexWrap: 'wrap'},
  texts: {flex: 1},
});
