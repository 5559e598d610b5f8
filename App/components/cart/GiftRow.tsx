import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Gift} from 'App/api/records/cart';
import {RatingAndComments} from 'App/components/items/RatingAndComments';
import {FText} from 'App/components/ui/text/FText';
import {AppConfig} from 'App/config/AppConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getItemRating} from 'App/helpers/item/ratings';
import type {TemplateGift} from 'App/store/gift';
import {selectPromotion, selectUserPromotionId} from 'App/store/gift';
import {stuffActions} from 'App/store/stuff';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useWindowDimensions, View} from 'react-native';
import {openGiftChoice} from './openGiftChoice';
import {LinkButton} from './rowButtons';
import {useShowPromotionTerms} from './useShowPromotionTerms';

/** Window width from which two texts fit side by side. */
const WIDE_WINDOW = 480;

type GiftRowProps = {item: Gift | TemplateGift};

export const GiftRow = ({item}: GiftRowProps) => {
  const styles = useStyles();
  const {width} = useWindowDimensions();
  if ('isTemplateGift' in item) {
    return (
      <View style={styles.texts}>
        <FText style={styles.quiet}>Ваш подарок</FText>
        <FText style={styles.text}>{item.presents ? `${item.presents} шт.` : ' '}</FText>
        <ChooseLink title="Выбрать подарок" />
      </View>
    );
  }
  const {sid, giftRulesText, qty, reserved_qty, set_id} = item;
  const lineStyle = [styles.line, width >= WIDE_WINDOW && styles.wideLine];
  const {average, reviewsCount} = getItemRating(item);
  return (
    <View style={styles.texts}>
      <View style={lineStyle}>
        {!!reviewsCount && (
          <RatingAndComments
            commentsCount={reviewsCount}
            averageRating={average}
            comment={`Арт. ${sid}`}
            containerStyles={styles.rating}
          />
        )}
        <FText style={styles.quiet}>Ваш подарок</FText>
      </View>
      <View style={lineStyle}>
        {!!giftRulesText && (
          <FText style={styles.text} numberOfLines={2}>
            {giftRulesText}
          </FText>
        )}
        <TermsLink gift={item} />
      </View>
      <FText style={styles.text}>{`${qty || reserved_qty || 0} шт.`}</FText>
      {!!reserved_qty && <ChooseLink title="Заменить подарок" promotionId={set_id} />}
    </View>
  );
};

const ChooseLink = ({title, promotionId}: {title: string; promotionId?: number}) => {
  const userPromotionId = useAppSelector(selectUserPromotionId);
  const choose = () => {
    openGiftChoice(promotionId ?? userPromotionId);
    IvuAnalytics.gifts('replace', undefined, 'cart');
  };
  return <LinkButton title={title} onPress={choose} />;
};

const TermsLink = ({gift: {giftId, set_id}}: {gift: Gift}) => {
  const dispatch = useAppDispatch();
  const showTerms = useShowPromotionTerms(
    useAppSelector(state => selectPromotion(state, set_id)),
    'cart',
  );
  const openPage = () => dispatch(stuffActions.openUrl(`${AppConfig.baseUrl}/gift/${giftId}/`));
  const open = giftId ? openPage : showTerms;
  return open ? <LinkButton title="Условия акции" onPress={open} testID="giftConditions" /> : null;
};

const useStyles = themed(theme => ({
  texts: {rowGap: 8},
  line: {rowGap: 4},
  wideLine: {flexDirection: 'row', alignItems: 'center', columnGap: 16},
  rating: {marginBottom: 0},
  text: {...Fonts.type.base14, color: theme.text},
  quiet: {...Fonts.type.base14, color: theme.textMuted},
}));
