import {Button} from 'App/components/ui/buttons/Button';
import {KEEPS_FOCUS} from 'App/components/ui/fields/keepsFocus';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector} from 'App/helpers/hooks/store';
import {pluralize} from 'App/helpers/text/plurals';
import {selectIsOffline} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {themed} from 'App/theme/themed';
import {useEffect, useRef} from 'react';
import {Keyboard, View} from 'react-native';

type ApplyButtonProps = {
  onPress: () => void;
  /** Number of items that match the selected filters. */
  itemsTotalCount?: number;
  /** Title of the button if there is no count. */
  title?: string;
  /** Whether the matching items are being counted. */
  isBusy?: boolean;
  isHidden?: boolean;
  testID?: string;
};

const {value: MAX_COUNT, text: MAX_COUNT_TEXT} = Constants.maxLengthItemsSubtitle;

const getCountTitle = (count: number) =>
  count >= MAX_COUNT
    ? `Показать более ${MAX_COUNT_TEXT} товаров`
    : `Показать ${count} ${pluralize(count, 'товар', 'товара', 'товаров')}`;

/** Button at the bottom of all filter sheets. Applies the selection. */
export const ApplyButton = ({itemsTotalCount, title = 'Готово', ...props}: ApplyButtonProps) => {
  const styles = useStyles();
  const isOffline = useAppSelector(selectIsOffline);
  const isDisabled = isOffline || !!props.isBusy;
  const enabledTitle = itemsTotalCount === undefined ? title : getCountTitle(itemsTotalCount);

  const latestPress = useRef(props.onPress);
  useEffect(() => {
    latestPress.current = props.onPress;
  });
  const press = () => {
    // Wait for the blur of a text field, because the field reports its value only then. The new
    // value renders this button again, so call the latest handler.
    const delay = Keyboard.isVisible() ? TimeDelay.delay200 : 0;
    Keyboard.dismiss();
    setTimeout(() => latestPress.current(), delay);
  };

  return props.isHidden ? null : (
    <View
      style={styles.bar}
      // Keep the focus in the text field during the press. On blur, the items would be counted
      // again, which disables this button.
      {...KEEPS_FOCUS}
    >
      <Button
        type="primaryM"
        title={isDisabled ? 'Ищем товары' : enabledTitle}
        disabled={isDisabled}
        onPress={press}
        testID={props.testID ?? 'applyFilters'}
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  bar: {
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 16,
    borderTopWidth: 1,
    borderTopColor: theme.barBorder,
    backgroundColor: theme.background,
  },
}));
