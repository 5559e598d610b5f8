import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {GiftPromotion, GiftSetStat} from 'App/api/records/gift';
import {useShowPromotionTerms} from 'App/components/cart/useShowPromotionTerms';
import {ArrowTickRight} from 'App/components/icons';
import {Separator} from 'App/components/ui/layout/Separator';
import {ExpandableText} from 'App/components/ui/text/ExpandableText';
import {FText} from 'App/components/ui/text/FText';
import {Notice} from 'App/components/ui/text/Notice';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {giftActions} from 'App/store/gift';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

const PAGE_TYPE = 'other_item_list_gift';

type GiftHeaderProps = {promotion?: GiftPromotion; stat?: GiftSetStat};

type NoticeHeaderProps = {
  noticeText?: string;
  /** Whether the user has fixed the problem that the notice was about. */
  isResolved?: boolean;
  pyrotechnicsWeight?: number | string;
  onPressExpand?: (isExpanded: boolean) => void;
};

type OtherItemListHeaderProps =
  ({headerType: 'gift'} & GiftHeaderProps) | ({headerType: 'notice'} & NoticeHeaderProps);

export const OtherItemListHeader = (props: OtherItemListHeaderProps) =>
  props.headerType === 'gift' ? <GiftHeader {...props} /> : <NoticeHeader {...props} />;

const GiftHeader = ({promotion, stat}: GiftHeaderProps) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const showTerms = useShowPromotionTerms(promotion, PAGE_TYPE);
  const {
    presents = 0,
    stock_gifts: availableCount = 0,
    gifts_in_cart: selectedCount = 0,
  } = stat ?? {};
  const areAllAvailable = availableCount >= presents;
  const clearGifts = () => {
    if (promotion?.id) {
      dispatch(giftActions.removeAllReserveGiftsRequest(promotion.id));
      IvuAnalytics.gifts('cancel', undefined, PAGE_TYPE);
    }
  };
  return (
    <View style={styles.header}>
      {!!promotion?.name && (
        <TouchableOpacity onPress={showTerms} disabled={!showTerms} accessibilityRole="button">
          <Notice
            text={promotion.name}
            svg={showTerms && <ArrowTickRight width={6} color={styles.link.color} />}
            withoutTouchableSvg
            iconAlign="right"
          />
        </TouchableOpacity>
      )}
      {stat && (
        <>
          <View style={styles.line}>
            <FText style={styles.count}>
              {`Выбрано подарков: ${selectedCount} из ${presents}`}
            </FText>
            {selectedCount > 0 && (
              <TouchableOpacity
                onPress={clearGifts}
                hitSlop={Metrics.hitSlopSize}
                accessibilityRole="button"
              >
                <FText style={styles.link}>Отменить</FText>
              </TouchableOpacity>
            )}
          </View>
          {/* This line is invisible while all gifts are available, for example until the user
              selects one. It always takes up its space, so that the gifts don't move. */}
          <FText
            style={[styles.count, areAllAvailable && styles.invisible]}
            aria-hidden={areAllAvailable}
          >
            {`Доступно подарков: ${availableCount}`}
          </FText>
        </>
      )}
    </View>
  );
};

const NoticeHeader = (props: NoticeHeaderProps) => {
  const {noticeText, isResolved, pyrotechnicsWeight: weight} = props;
  const styles = useStyles();
  if (!noticeText) {
    return isResolved ? (
      <View style={[styles.box, styles.allowed]} testID="infoText">
        <FText style={styles.allowedText}>Заказ доступен к оформлению</FText>
      </View>
    ) : null;
  }
  return (
    <>
      <View style={styles.box} testID="infoText">
        <ExpandableText
          numberOfLines={4}
          actionName="Подробнее"
          textStyle={styles.text}
          darkStyle={styles.plain}
          onPressExpand={props.onPressExpand}
        >
          {weight ? (
            <FText style={styles.text}>
              {`${noticeText} `}
              <FText style={styles.weight}>
                {`Общий вес пиротехники в вашей корзине ${weight} кг.`}
              </FText>
            </FText>
          ) : (
            noticeText
          )}
        </ExpandableText>
      </View>
      <Separator />
    </>
  );
};

const useStyles = themed(theme => {
  const text = {...Fonts.type.base14, color: theme.text};
  return {
    header: {paddingHorizontal: LAYOUT_INDENT, paddingVertical: 16, rowGap: 8},
    line: {flexDirection: 'row', justifyContent: 'space-between', columnGap: 16},
    count: text,
    invisible: {opacity: 0},
    link: {...Fonts.type.bold14, color: theme.accent},
    box: {
      margin: LAYOUT_INDENT,
      padding: 16,
      borderRadius: 4,
      backgroundColor: theme.backgroundSecondary,
    },
    plain: {backgroundColor: Colors.transparent},
    text,
    weight: {...text, ...Fonts.type.bold14},
    allowed: {backgroundColor: Colors.teal},
    allowedText: {...Fonts.type.base14, color: Colors.white},
  };
});
