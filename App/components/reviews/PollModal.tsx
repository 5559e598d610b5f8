import type {EvaluationItem} from 'App/api/records/review';
import {Button} from 'App/components/ui/buttons/Button';
import {Carousel} from 'App/components/ui/carousel/Carousel';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {Centred} from 'App/components/ui/layout/Centred';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {toCardRendition} from 'App/helpers/item/photos';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {StyleSheet, TouchableOpacity, useWindowDimensions, View} from 'react-native';

type CardProps = {
  onPress: (item: EvaluationItem) => void;
  onDecline: (item: EvaluationItem) => void;
};

const SHARE = deviceConfig.isTablet ? 0.55 : 0.7;

const CardItem = ({item, onPress, onDecline}: CardProps & {item: EvaluationItem}) => {
  const styles = useStyles();
  const window = useWindowDimensions();
  const width = Math.min(window.width, window.height) * SHARE;
  return (
    <View style={[fixed.card, {width}]} testID={`cardItem-${item.itemId}`}>
      <ImageWithErrorHandler
        source={{uri: toCardRendition(item.imgUrl)}}
        style={{width, height: width}}
        resizeMode="contain"
      />
      <View>
        <FText style={styles.name} numberOfLines={2}>
          {item.name}
        </FText>
        <FText style={styles.sid}>{`Артикул: ${item.sid ?? ''}`}</FText>
      </View>
      <Button type="primaryS" title="Оставить отзыв" onPress={() => onPress(item)} />
      <TouchableOpacity
        onPress={() => onDecline(item)}
        accessibilityRole="button"
        accessibilityLabel="Не оценивать"
      >
        <FText style={styles.decline}>Не оценивать</FText>
      </TouchableOpacity>
    </View>
  );
};

/** Carousel of bought items that the user can review. */
export const PollModal = ({items, ...card}: CardProps & {items: readonly EvaluationItem[]}) => {
  const isDarkMode = useIsDarkMode();
  return (
    <Centred>
      <Carousel
        isLooped
        bullets={items.length > 1}
        typeDot={isDarkMode ? 'default' : 'opaque'}
        style={fixed.carousel}
      >
        {items.map(item => (
          <CardItem key={item.itemId} item={item} {...card} />
        ))}
      </Carousel>
    </Centred>
  );
};

const useStyles = themed(theme => ({
  name: {...Fonts.type.bold14, color: theme.text},
  sid: {...Fonts.type.base12, marginTop: 4, color: theme.textMuted},
  decline: {...Fonts.type.bold14, paddingVertical: 4, textAlign: 'center', color: theme.accent},
}));

const fixed = StyleSheet.create({
  card: {alignSelf: 'center', gap: 12},
  // Room for the dots below the cards.
  carousel: {marginVertical: 8, paddingBottom: 24},
});
