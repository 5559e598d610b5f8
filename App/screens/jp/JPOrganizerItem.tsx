import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {JPDelivery, JPOrganizer} from 'App/api/records/jp';
import {Checkmark} from 'App/components/icons/signs';
import {TouchableRow} from 'App/components/ui/buttons/TouchableRow';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {formatRoubles} from 'App/helpers/text/numbers';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {described} from 'App/platform/described';
import {toggled} from 'App/platform/toggled';
import {orderSelector} from 'App/store/order/draft';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {getArrival, getLowestPrice} from './organizerTexts';

type DeliveryButtonProps = {
  title: string;
  deliveries?: JPDelivery[];
  isChosen: boolean;
  onPress: () => void;
};

const DeliveryButton = ({title, deliveries = [], isChosen, onPress}: DeliveryButtonProps) => {
  const styles = useStyles();
  const text = [styles.buttonText, isChosen && styles.onTeal];
  return deliveries.length ? (
    <TouchableOpacity
      style={[styles.button, isChosen && styles.teal]}
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={title}
      {...described(getLowestPrice(deliveries))}
      {...toggled(isChosen)}
    >
      <FText style={text}>
        {title} <FText style={[text, Fonts.type.bold]}>{getLowestPrice(deliveries)}</FText>
      </FText>
    </TouchableOpacity>
  ) : null;
};

const {pink, purple, blue, cyan, brown, deepOrange, amber, yellow, lime, lightGreen} = Colors;
/** Background colours that tell organisers without a photo apart. */
const FACES = [pink, purple, blue, cyan, brown, deepOrange, amber, yellow, lime, lightGreen].map(
  color => `${color}7A`,
);

type FaceProps = {organizer: JPOrganizer; isChosen: boolean};

const Face = ({organizer: {id, name = '', photo_url: photo}, isChosen}: FaceProps) => {
  const styles = useStyles();
  if (isChosen) {
    return (
      <View style={[styles.face, styles.teal]}>
        <Checkmark color={Colors.white} />
      </View>
    );
  }
  return photo ? (
    <ImageWithErrorHandler source={{uri: photo}} style={styles.face} withoutStub />
  ) : (
    <View style={[styles.face, {backgroundColor: FACES[id % FACES.length]}]}>
      <FText style={styles.initial}>{[...name][0]}</FText>
    </View>
  );
};

const ANALYTICS_IDS = {address: 1, pickupPoint: 2};

const Terms = ({organizer}: {organizer: JPOrganizer}) => {
  const styles = useStyles();
  const [isOpen, setIsOpen] = useState(false);
  const {organizer_info, jp_prepayment, jp_payment_types} = organizer;
  const arrival = getArrival(organizer.delivery_date);
  const payments = jp_payment_types?.map(type => type.name).join(', ');
  return (
    <>
      {!!arrival && (
        <FText style={styles.text}>
          {`Ориентировочная дата доставки к организатору: ${arrival}`}
        </FText>
      )}
      {!!jp_prepayment && (
        <FText
          style={styles.text}
        >{`Предоплата: ${formatRoubles(Math.ceil(jp_prepayment))}`}</FText>
      )}
      {!!payments && <FText style={styles.text}>{payments}</FText>}
      {isOpen && <FText style={styles.text}>{organizer_info}</FText>}
      {!!organizer_info && (
        <TouchableRow
          title={isOpen ? 'Свернуть' : 'Подробнее'}
          titleStyle={styles.link}
          onPress={() => setIsOpen(!isOpen)}
        />
      )}
    </>
  );
};

type DeliveryChoiceProps = {organizer: JPOrganizer; isChosen: boolean};

const DeliveryChoice = ({organizer, isChosen}: DeliveryChoiceProps) => {
  const styles = useStyles();
  const push = usePushOnce();
  const order = useAppSelector(orderSelector);
  const {id, name = ''} = organizer;

  const report = (method: keyof typeof ANALYTICS_IDS) => {
    const element = `delivery-stage-${Constants.jpCategoryAnalyticsId}-${ANALYTICS_IDS[method]}`;
    IvuAnalytics.checkoutClickElement('click', element, 'delivery_sp_choice');
  };
  const openAddress = () => {
    report('address');
    push('DeliveryAddress', {
      title: 'Укажите адрес доставки',
      organizerId: id,
      pageType: 'delivery_address',
    });
  };
  const openPoints = () => {
    report('pickupPoint');
    push('JPPickupList', {title: 'Пункты выдачи', subtitle: name, organizerId: id});
  };
  return (
    <>
      <FText style={styles.question}>Выберите способ доставки</FText>
      <View style={styles.buttons}>
        <DeliveryButton
          title="Адресная доставка"
          deliveries={organizer.jp_address_delivery}
          isChosen={isChosen && !!order.userDeliveryAddress}
          onPress={openAddress}
        />
        <DeliveryButton
          title="Пункты выдачи"
          deliveries={organizer.jp_pickup_delivery}
          isChosen={isChosen && !!order.jp_delivery_pickup_address}
          onPress={openPoints}
        />
      </View>
    </>
  );
};

export const JPOrganizerItem = ({organizer}: {organizer: JPOrganizer}) => {
  const styles = useStyles();
  const push = usePushOnce();
  const purchaseId = useAppSelector(state => orderSelector(state).jp_purchase_id);
  const {id, name = '', jp_purchase} = organizer;
  const isChosen = !!jp_purchase?.id && jp_purchase.id === purchaseId;
  return (
    <>
      <View style={[styles.card, isChosen && styles.chosen]} testID={`organizer-${id}`}>
        <View style={styles.head}>
          <View style={styles.texts}>
            <FText style={styles.name}>{name}</FText>
            <TouchableRow
              title="Профиль организатора"
              titleStyle={styles.link}
              onPress={() => push('JpOrganizerProfile', {jpOrganizerId: id})}
            />
          </View>
          <Face organizer={organizer} isChosen={isChosen} />
        </View>
        <Terms organizer={organizer} />
        <DeliveryChoice organizer={organizer} isChosen={isChosen} />
      </View>
      <Separator />
    </>
  );
};

const useStyles = themed(theme => ({
  card: {gap: 8, padding: LAYOUT_INDENT},
  chosen: {backgroundColor: theme.backgroundSecondary},
  head: {flexDirection: 'row', gap: 16},
  texts: {flex: 1, gap: 4},
  name: {...Fonts.type.bold16, color: theme.text},
  link: {...Fonts.type.bold14, color: theme.accent},
  text: {...Fonts.type.base14, color: theme.textMuted},
  question: {...Fonts.type.bold14, marginTop: 4, color: theme.text},
  buttons: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  button: {
    minHeight: 40,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 4,
    backgroundColor: theme.isDarkMode ? Colors.grey76 : Colors.grey8,
  },
  buttonText: {...Fonts.type.base14, color: theme.text},
  teal: {backgroundColor: Colors.teal},
  onTeal: {color: Colors.white},
  face: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
  initial: {...Fonts.type.bold20, color: theme.text},
}));
