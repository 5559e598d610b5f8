import type {Item} from 'App/api/records/item';
import {ArrowTickDown} from 'App/components/icons';
import {ArrowTickUp} from 'App/components/icons/arrows';
import {TouchableRow} from 'App/components/ui/buttons/TouchableRow';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {getItemPhotoUrl} from 'App/helpers/item/photos';
import {
  ApplicationStyles,
  LAYOUT_INDENT,
  STRETCHED_ASPECT_RATIO,
} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type NotInStockItemUnitProps = {item: Item; showFullList: boolean; onPress: () => void};

/** Summary of a sold-out item. Its details are collapsed, so that similar items come first. */
export const NotInStockItemUnit = ({item, showFullList, onPress}: NotInStockItemUnitProps) => {
  const theme = useTheme();
  const styles = useStyles();
  const Arrow = showFullList ? ArrowTickUp : ArrowTickDown;
  return (
    <View style={styles.card} testID="notInStockItem">
      <ImageWithErrorHandler
        source={{uri: getItemPhotoUrl(item)}}
        style={[styles.photo, item.hasStretchedPhoto && {aspectRatio: STRETCHED_ASPECT_RATIO}]}
      />
      <View style={styles.texts}>
        <FText style={styles.title}>Нет в наличии</FText>
        <FText style={styles.name} numberOfLines={1}>
          {item.name}
        </FText>
        <TouchableRow
          title={showFullList ? 'Свернуть информацию' : 'Подробнее о товаре'}
          titleStyle={Fonts.type.bold14}
          icon={() => <Arrow color={theme.accent} />}
          onPress={onPress}
          style={styles.toggle}
          testID="itemViewCharacteristicsDropDown"
        />
      </View>
    </View>
  );
};

const useStyles = themed(theme => {
  const color = theme.isDarkMode ? Colors.white : Colors.grey38;
  return {
    card: {
      ...ApplicationStyles.shadow,
      flexDirection: 'row',
      alignItems: 'center',
      columnGap: 16,
      marginTop: 8,
      marginBottom: 16,
      marginHorizontal: LAYOUT_INDENT,
      paddingVertical: 12,
      paddingHorizontal: 16,
      borderRadius: 8,
      backgroundColor: theme.card,
    },
    photo: {width: 60, aspectRatio: 1, borderRadius: 4},
    texts: {flex: 1},
    title: {...Fonts.type.bold16, color},
    name: {...Fonts.type.base14, color},
    toggle: {paddingVertical: 6},
  };
});
