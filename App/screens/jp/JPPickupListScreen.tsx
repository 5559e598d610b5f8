import type {JPDelivery, JPOrganizer} from 'App/api/records/jp';
import {Checkmark} from 'App/components/icons/signs';
import {Button} from 'App/components/ui/buttons/Button';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {formatRoubles} from 'App/helpers/text/numbers';
import type {ScreenProps} from 'App/navigation/screen';
import {useOrganizerDelivery} from 'App/screens/delivery/useOrganizerDelivery';
import {selectedCity} from 'App/store/location';
import {orderSelector} from 'App/store/order/draft';
import {selectJPOrganizers} from 'App/store/order/organizers';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {partition} from 'es-toolkit/array/partition';
import {View} from 'react-native';
import {getArrival} from './organizerTexts';

const formatPrice = ({sum}: JPDelivery) => {
  if (sum == null) {
    return 'Стоимость уточнит менеджер';
  }
  return sum ? formatRoubles(sum) : 'Бесплатно';
};

type PickupPointProps = {point: JPDelivery; organizer: JPOrganizer; isChosen: boolean};

const PickupPointJP = ({point, organizer, isChosen}: PickupPointProps) => {
  const styles = useStyles();
  const {name = ''} = useAppSelector(selectedCity);
  const selectOrganizer = useOrganizerDelivery();
  const arrival = getArrival(organizer.delivery_date);
  const payments = organizer.jp_payment_types
    ?.filter(({is_disabled}) => !is_disabled)
    .map(type => type.name)
    .join(', ');
  const title = [name, point.text].filter(Boolean).join(', ');
  return (
    <>
      <View
        style={[styles.card, isChosen && styles.chosen]}
        accessibilityLabel={`Точка самовывоза ${title}`}
        // Otherwise, Android would read the label instead of the date and the price.
        importantForAccessibility="no"
      >
        <FText style={styles.title}>{title}</FText>
        <FText style={styles.text}>
          {arrival
            ? `Ориентировочная дата доставки к организатору: ${arrival}`
            : 'Дату сообщит организатор'}
        </FText>
        {!!payments && <FText style={styles.text}>{payments}</FText>}
        <FText style={styles.title}>{formatPrice(point)}</FText>
        <Button
          type={isChosen ? 'checked' : 'primaryS'}
          title={isChosen ? 'Доставим ваш заказ сюда' : 'Выбрать'}
          Icon={isChosen ? Checkmark : undefined}
          iconWidth={16}
          iconHeight={16}
          onPress={() => selectOrganizer(organizer.id, {point})}
        />
      </View>
      <Separator />
    </>
  );
};

/** Pickup points of an organiser. The selected one comes first. */
const JPPickupListScreen = ({route}: ScreenProps<'JPPickupList'>) => {
  const organizers = useAppSelector(selectJPOrganizers);
  const organizer = organizers.find(({id}) => id === route.params.organizerId);
  const pointId = useAppSelector(state => orderSelector(state).jp_delivery_pickup_id);
  if (!organizer) {
    return <EmptyData type="pickupPoint" />;
  }
  const points = organizer.jp_pickup_delivery ?? [];
  return (
    <ScrollPage testID="organizerPoints">
      {partition(points, ({id}) => id === pointId)
        .flat()
        .map(point => (
          <PickupPointJP
            key={point.id}
            point={point}
            organizer={organizer}
            isChosen={point.id === pointId}
          />
        ))}
    </ScrollPage>
  );
};

export default JPPickupListScreen;

const useStyles = themed(theme => ({
  card: {gap: 8, padding: LAYOUT_INDENT},
  chosen: {backgroundColor: theme.backgroundSecondary},
  title: {...Fonts.type.bold16, color: theme.text},
  text: {...Fonts.type.base14, color: theme.textMuted},
}));
