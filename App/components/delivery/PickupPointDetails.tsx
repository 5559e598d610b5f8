import type {PickupPointCard} from 'App/api/records/delivery';
import {Cross, InfoCircle} from 'App/components/icons';
import type {IconComponent} from 'App/components/icons/glyph';
import {BagCross, Hanger} from 'App/components/icons/shop';
import {EyeOpened, LockUp} from 'App/components/icons/signs';
import {ReviewPhotos} from 'App/components/reviews/ReviewPhotos';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {FIXED_SIZE, SkeletonUnit} from 'App/components/ui/skeletons/SkeletonUnit';
import {FText} from 'App/components/ui/text/FText';
import {Notice} from 'App/components/ui/text/Notice';
import {getDayText, getRestriction} from 'App/helpers/delivery/deliveryTexts';
import type {PickupPointEntry} from 'App/helpers/delivery/pickupPoints';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {toList} from 'App/helpers/server/coerce';
import {pluralize} from 'App/helpers/text/plurals';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {DeliveryPrice} from './DeliveryPrice';
import {Schedule} from './Schedule';
import type {usePickupInfo} from './usePickupInfo';
import {usePointPayments} from './usePointPayments';
import {useRestrictedItemsHandler} from './useRestrictedItemsHandler';

const STRIP_DAYS = 7;
const PHOTO = 80;

const ADVANTAGES: [key: string, Icon: IconComponent, text: string][] = [
  ['hasCheck', EyeOpened, 'Можно проверить товар перед покупкой'],
  ['hasFitting', Hanger, 'Есть примерочные'],
  ['hasPartialBuyback', BagCross, 'Если что-то не подошло - можно отказаться (только для физлиц)'],
];

const Line = ({label, text}: {label: string; text?: string | null}) => {
  const styles = useStyles();
  return text ? (
    <View>
      <FText style={styles.label}>{label}</FText>
      <FText style={styles.text}>{text}</FText>
    </View>
  ) : null;
};

const getStorage = (card?: PickupPointCard, days?: number) =>
  card?.storage_time_text || (days && `${days} ${pluralize(days, 'день', 'дня', 'дней')}`);

/** Text about when the order arrives, and how long the pickup point stores it. */
const getPickupTerms = (point: PickupPointEntry, card?: PickupPointCard) => {
  const storage = getStorage(card, point.pickup_point?.storage_time);
  return [
    getDayText(point) || point.delivery_text,
    storage && `Товар будет вас ждать на пункте выдачи ${storage}`,
  ]
    .filter(Boolean)
    .join('. ');
};

type PickupPointDetailsProps = ReturnType<typeof usePickupInfo> & {
  /**
   * The point's entry in the checkout, with price and delivery date. Undefined outside the
   * checkout.
   */
  point?: PickupPointEntry;
  onPressClose?: () => void;
};

type HeaderProps = {address?: string; name?: string; onPressClose?: () => void};

const Header = ({address, name, onPressClose}: HeaderProps) => {
  const theme = useTheme();
  const styles = useStyles();
  return (
    <View style={styles.header}>
      <View style={styles.names}>
        <FText style={styles.address} accessibilityRole="header">
          {address}
        </FText>
        <FText style={styles.name}>{name}</FText>
      </View>
      {onPressClose && (
        <TouchableOpacity
          onPress={onPressClose}
          hitSlop={Metrics.hitSlopCloseButton}
          accessibilityRole="button"
          accessibilityLabel="Закрыть"
          testID="closePickupPoint"
        >
          <Cross size={16} color={theme.text} />
        </TouchableOpacity>
      )}
    </View>
  );
};

/** Services of the pickup point, such as a fitting room. */
const Advantages = ({keys}: {keys?: readonly string[]}) => {
  const theme = useTheme();
  const styles = useStyles();
  return ADVANTAGES.filter(([key]) => keys?.includes(key)).map(([key, Icon, text]) => (
    <View key={key} style={styles.advantage}>
      <View style={styles.disc}>
        <Icon color={theme.text} />
      </View>
      <FText style={[styles.text, styles.names]}>{text}</FText>
    </View>
  ));
};

/**
 * Shows the loaded details of a pickup point (`card`). In the checkout, `point` adds the price, and
 * provides some of the details until `card` has loaded.
 */
export const PickupPointDetails = ({point, card, ...props}: PickupPointDetailsProps) => {
  const theme = useTheme();
  const styles = useStyles();
  const bottomInset = useBottomInset();
  const getShowItems = useRestrictedItemsHandler();
  const payments = usePointPayments(point);
  const pickupPoint = point?.pickup_point;
  const address = card?.address ?? point?.address;
  if (card && !address) {
    return <EmptyData type="pickup" />;
  }
  const restriction = point?.isDisabled
    ? getRestriction(point)
    : pickupPoint?.delivery_restrictions;
  const photos = toList(card?.photos);
  const schedules = toList(card?.schedules);
  const date = point?.min_delivery_date;
  return (
    <View
      style={[styles.card, {paddingBottom: 24 + bottomInset}]}
      testID="pickupPointDetailsScreen"
    >
      {!!restriction?.message && (
        <Notice
          text={restriction.message}
          svg={<LockUp color={theme.text} />}
          withoutTouchableSvg
          noticeActionText="Смотреть товары"
          onPressNoticeAction={getShowItems(restriction)}
        />
      )}
      <Header
        address={address}
        name={card?.name ?? pickupPoint?.name}
        onPressClose={props.onPressClose}
      />
      {point && <DeliveryPrice service={point} isLarge />}
      {!!card?.notice && (
        <Notice
          text={card.notice}
          svg={<InfoCircle isSmall color={theme.text} />}
          withoutTouchableSvg
        />
      )}
      {point && <Line label="Получение" text={getPickupTerms(point, card)} />}
      {props.hasFailed && (
        <RetryLine text="Не удалось загрузить подробности." onPress={props.load} />
      )}
      {!card && !props.hasFailed && (
        <View accessibilityLabel="Загружаем подробности" testID="pickupPointSkeleton">
          <SkeletonUnit height={64} style={styles.skeleton} />
          <SkeletonUnit height={40} style={styles.skeleton} />
        </View>
      )}
      {card && schedules.length > 0 ? (
        <Schedule days={schedules.slice(0, STRIP_DAYS)} pointId={card.id} date={date} />
      ) : (
        <Line label="График работы" text={card?.work_time_text ?? pickupPoint?.work_time} />
      )}
      <Line label="Способы оплаты" text={point ? payments : card?.payment_types} />
      <Line label="Как добраться" text={card?.address_description} />
      {photos.length > 0 && (
        <ReviewPhotos
          photos={photos.map((photo, id) => ({id, file_path_url: photo}))}
          size={PHOTO}
          testID="pickupPointPhotoCarousel"
        />
      )}
      <Advantages keys={card?.advantages} />
    </View>
  );
};

const useStyles = themed(theme => ({
  card: {gap: 16, paddingHorizontal: LAYOUT_INDENT},
  header: {flexDirection: 'row', gap: 16},
  names: {flex: 1},
  address: {...Fonts.type.bold18, color: theme.text},
  name: {...Fonts.type.base14, color: theme.textSecondary},
  label: {...Fonts.type.base12, color: theme.textSecondary},
  text: {...Fonts.type.base14, color: theme.text},
  skeleton: {...FIXED_SIZE, borderRadius: 8},
  advantage: {flexDirection: 'row', alignItems: 'center', gap: 12},
  disc: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.iconBackground,
  },
}));
