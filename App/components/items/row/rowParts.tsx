import type {Item} from 'App/api/records/item';
import {useOpenItem} from 'App/components/items/card/useOpenItem';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getBalanceText} from 'App/helpers/item/calculator';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {replaceInTemplate} from 'App/helpers/text/templates';
import {selectItemStatus} from 'App/store/itemStatus';
import {selectCurrencyGrapheme} from 'App/store/user';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {ReactNode} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {rowStyles} from './rowStyles';

export type ItemRowProps = {
  item: Item;
  /** Its place in the list, from 0. */
  index: number;
  /** Photos are higher than wide. */
  isStretched?: boolean;
  /** Opens what else can be done with the item. */
  onShowModalActions?: (item: Item) => void;
  testID?: string;
};

type RowFrameProps = ItemRowProps & {
  /** The photo and what stands under it. */
  photoColumn: ReactNode;
  children: ReactNode;
};

/**
 * The frame of all rows of goods. A press opens the item wherever there is no other control; for screen
 * readers, which would find no control inside a link, the name is the link.
 */
export const ItemRowFrame = ({item, index, photoColumn, children, testID}: RowFrameProps) => {
  const openItem = useOpenItem();
  return (
    <>
      <TouchableOpacity
        style={rowStyles.row}
        activeOpacity={1}
        onPress={() => openItem(item, index + 1)}
        accessible={false}
        focusable={false}
        testID={testID ?? `itemRow-${index}`}
      >
        <View style={rowStyles.photoColumn}>{photoColumn}</View>
        <View style={rowStyles.textColumn}>{children}</View>
      </TouchableOpacity>
      <Separator />
    </>
  );
};

/** Opens the item for those who can't see its photo. */
export const RowName = ({item, index}: ItemRowProps) => {
  const openItem = useOpenItem();
  const styles = getStyles(useIsDarkMode());
  return (
    <FText
      style={styles.name}
      numberOfLines={2}
      onPress={() => openItem(item, index + 1)}
      accessibilityRole="link"
      testID="itemName"
    >
      {item.name}
    </FText>
  );
};

/** What the item is like, and how many are left. */
export const RowDescription = ({item}: {item: Item}) => {
  const styles = getStyles(useIsDarkMode());
  const stock = useAppSelector(state => getBalanceText(selectItemStatus(state, item.id)));
  const {description = ''} = item;
  const text = [description.trimEnd().replace(/;$/, ''), stock].filter(Boolean).join('; ');
  return (
    !!text && (
      <FText style={styles.quiet} numberOfLines={4} testID="description">
        {text}
      </FText>
    )
  );
};

/** What a small quantity costs more. */
export const RetailFee = ({item}: {item: Item}) => {
  const styles = getStyles(useIsDarkMode());
  const sign = useAppSelector(selectCurrencyGrapheme) ?? '';
  const markup = useAppSelector(state => selectItemStatus(state, item.id).retail_fee_markup);
  if (!markup?.cost) {
    return null;
  }
  const values = {...markup, cost: `${setDecimalPoint(markup.cost)}${sign}`};
  return (
    <FText style={styles.quiet} testID="markupInfoBlock-list">
      {`+${replaceInTemplate(markup.templates?.price_title, values)}`}
    </FText>
  );
};

const getStyles = themed(isDarkMode => ({
  name: {...Fonts.type.bold14, color: isDarkMode ? Colors.white : Colors.grey87},
  quiet: {...Fonts.type.base12, color: isDarkMode ? Colors.darkSecondary : Colors.grey38},
}));
