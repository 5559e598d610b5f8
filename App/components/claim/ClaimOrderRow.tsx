import type {ClaimOrder} from 'App/api/records/claim';
import {OrderCardPhotoRow} from 'App/components/order/OrderCardPhotoRow';
import {ItemCheckBox} from 'App/components/ui/buttons/ItemCheckBox';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {described} from 'App/platform/described';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type ClaimOrderRowProps = {
  order: ClaimOrder;
  isSelected: boolean;
  onPress: (isSelected: boolean) => void;
  onOpenItems: () => void;
};

export const ClaimOrderRow = ({order, isSelected, onPress, onOpenItems}: ClaimOrderRowProps) => {
  const {id, created, status, info, itemsCount, items} = order;
  const styles = useStyles();
  return (
    <View>
      <TouchableOpacity
        activeOpacity={1}
        style={styles.row}
        onPress={() => onPress(!isSelected)}
        accessibilityRole="checkbox"
        accessibilityLabel={`Заказ № ${id}`}
        {...described(created, status, info)}
        aria-checked={isSelected}
        testID={`claimOrderRow-${id}`}
      >
        <ItemCheckBox isSelected={isSelected} style={styles.checkBox} />
        <View style={styles.texts}>
          <FText style={styles.title}>{`Заказ № ${id}`}</FText>
          {[created, status, info].map(
            (line, index) =>
              !!line && (
                // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change places
                <FText key={index} style={styles.text}>
                  {line}
                </FText>
              ),
          )}
        </View>
      </TouchableOpacity>
      <TouchableOpacity
        style={styles.photos}
        onPress={onOpenItems}
        accessibilityRole="button"
        accessibilityLabel="Товары из заказа"
        testID="orderCardPhotoRow"
      >
        <OrderCardPhotoRow photoList={items} count={itemsCount} imageSize={66} />
      </TouchableOpacity>
      <Separator />
    </View>
  );
};

const BOX = 24;

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', columnGap: 16, paddingHorizontal: LAYOUT_INDENT, paddingTop: 16},
  checkBox: {width: BOX, height: BOX, borderRadius: 4},
  texts: {flex: 1, rowGap: 4},
  title: {...Fonts.type.bold16, color: theme.text},
  text: {...Fonts.type.base12, color: theme.textSecondary},
  photos: {paddingVertical: 16, paddingLeft: LAYOUT_INDENT + BOX + 16, paddingRight: LAYOUT_INDENT},
}));
