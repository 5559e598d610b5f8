import type {Item} from 'App/api/records/item';
import {ItemPhoto} from 'App/components/items/card/ItemPhoto';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getItemPrice} from 'App/helpers/item/prices';
import {formatNumber} from 'App/helpers/text/numbers';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectCurrencyGrapheme} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type SearchPhotoRowProps = {item: Item & {unit?: string}; testID?: string};

/** Row for an item in a box whose barcode was scanned, not for the results of a photo search. */
export const SearchPhotoRow = ({item, testID}: SearchPhotoRowProps) => {
  const {id: itemId, sid: itemSid, name, unit} = item;
  const styles = useStyles();
  const currencySign = useAppSelector(selectCurrencyGrapheme);
  const {price} = getItemPrice(item);
  return (
    <>
      <TouchableOpacity
        style={styles.row}
        activeOpacity={1}
        onPress={() => getInstance()?.push('ItemView', {itemId, itemSid, pageType: 'item'})}
        accessibilityRole="button"
        accessibilityLabel={name}
        testID={testID}
      >
        <View style={styles.photo}>
          <ItemPhoto item={item} />
        </View>
        <View style={styles.texts}>
          <FText style={styles.name} numberOfLines={2} testID="itemName">
            {name}
          </FText>
          <FText style={styles.quiet}>Арт.: {itemSid}</FText>
          {!!unit && <FText style={styles.quiet}>{unit}</FText>}
          <FText style={styles.name}>{price ? `${formatNumber(price)} ${currencySign}` : ''}</FText>
        </View>
      </TouchableOpacity>
      <Separator />
    </>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', gap: 16, paddingHorizontal: LAYOUT_INDENT, paddingVertical: 16},
  photo: {width: '30%', maxWidth: 160},
  texts: {flex: 1, gap: 4},
  name: {...Fonts.type.bold14, color: theme.text},
  quiet: {...Fonts.type.base12, color: theme.textSecondary},
}));
