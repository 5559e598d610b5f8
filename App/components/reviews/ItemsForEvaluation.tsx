import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {EvaluationItem} from 'App/api/records/review';
import {Cross} from 'App/components/icons';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {StyleSheet, TouchableOpacity, View} from 'react-native';

type ItemsForEvaluationProps = {
  item: EvaluationItem;
  width?: number;
  onPress: (item: EvaluationItem) => void;
  onPressCross: (itemId: number) => void;
};

/** Card of a bought item that the user hasn't reviewed yet. */
export const ItemsForEvaluation = (props: ItemsForEvaluationProps) => {
  const {item, width, onPress, onPressCross} = props;
  const {itemId, sid, name, imgUrl} = item;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const report = (action: string) => sid && IvuAnalytics.carouselReview(action, sid);

  const press = () => {
    report('agree');
    onPress(item);
  };
  const decline = () => {
    onPressCross(itemId);
    report('close');
  };
  return (
    <View style={[styles.card, {width}]}>
      <TouchableOpacity
        style={fixed.row}
        onPress={press}
        accessibilityRole="button"
        accessibilityLabel={`Товар ${name ?? ''}`}
      >
        <ImageWithErrorHandler source={{uri: imgUrl}} style={fixed.photo} />
        <View style={fixed.texts}>
          <FText style={[fixed.name, styles.text]} numberOfLines={2}>
            {name}
          </FText>
          <FText style={[fixed.sid, styles.text]}>{`Артикул: ${sid ?? ''}`}</FText>
        </View>
      </TouchableOpacity>
      <TouchableOpacity
        style={fixed.cross}
        hitSlop={Metrics.hitSlopCloseButton}
        onPress={decline}
        accessibilityRole="button"
        accessibilityLabel="Удалить"
      >
        <Cross size={16} color={isDarkMode ? Colors.darkSecondary : Colors.grey24} />
      </TouchableOpacity>
    </View>
  );
};

const useStyles = themed(theme => ({
  card: {
    flexDirection: 'row',
    marginRight: 8,
    marginBottom: 8,
    borderRadius: 4,
    backgroundColor: theme.card,
    boxShadow: theme.isDarkMode ? undefined : '0 2px 8px rgba(0, 0, 0, 0.08)',
  },
  text: {color: theme.text},
}));

const fixed = StyleSheet.create({
  row: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16, paddingRight: 0},
  photo: {width: 56, height: 56},
  texts: {flex: 1, gap: 4},
  name: Fonts.type.bold12,
  sid: Fonts.type.base12,
  cross: {margin: 8, alignSelf: 'flex-start'},
});
