import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {DeliveryTimeGroup, ShipmentExtraService} from 'App/api/records/delivery';
import type {OrderDeliveryDate} from 'App/api/records/order';
import {Chips} from 'App/components/ui/buttons/Chips';
import {TouchableInputLike} from 'App/components/ui/fields/TouchableInputLike';
import {FText} from 'App/components/ui/text/FText';
import {type DateOption, findChosenDate, toDates} from 'App/helpers/delivery/deliveryChoice';
import {getDeliveryInterval} from 'App/helpers/delivery/deliveryDates';
import type {ChosenDay} from 'App/helpers/delivery/shipmentChoices';
import type {ShipmentWithDates} from 'App/helpers/delivery/shipments';
import {toList} from 'App/helpers/server/coerce';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {View} from 'react-native';
import {DeliveryDetails} from './DeliveryDetails';
import {ExtraService} from './ExtraService';
import {TemplateMessage} from './TemplateMessage';
import {TimeList} from './TimeList';

type ShipmentTypeProps = {
  /** Index of the shipment. */
  id: number;
  shipment: ShipmentWithDates;
  /** Date and extra services of this shipment in the order. */
  date: OrderDeliveryDate;
  cost?: number | null;
  services: ShipmentExtraService[];
  timeGroups: readonly DeliveryTimeGroup[];
  onChoose: (day: ChosenDay) => void;
  onPressService: (service: ShipmentExtraService) => void;
};

const writeDay = ({date, dateInterval}: DateOption) =>
  getDeliveryInterval(
    {initial_date: dateInterval?.from ?? date, final_date: dateInterval?.to},
    {isStartFull: true},
  );

type DayListProps = {
  days: DateOption[];
  chosenDay?: DateOption;
  onChoose: (day: DateOption) => void;
};

const DayList = ({days, chosenDay, onChoose}: DayListProps) => {
  const styles = useStyles();
  return (
    <View style={styles.part}>
      <FText style={styles.title}>Дата</FText>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.days}
        contentContainerStyle={styles.dayRow}
        accessibilityRole="radiogroup"
        accessibilityLabel="Дата"
      >
        {days.map((day, index) => (
          <Chips
            key={day.option}
            title={writeDay(day)}
            type="square"
            isSelected={day === chosenDay}
            isOption
            onPress={() => onChoose(day)}
            testID={`shipmentDate-${index}`}
          />
        ))}
      </ScrollView>
    </View>
  );
};

/** Card for a shipment, where the user chooses its date, time and extra services. */
export const ShipmentType = ({id, shipment, date, cost, services, ...props}: ShipmentTypeProps) => {
  const styles = useStyles();
  const [isChoosingTime, setIsChoosingTime] = useState(false);
  const {dateSelector, messages} = shipment;
  const {day, hours} = findChosenDate(dateSelector, date);
  const slots = toList(day?.deliveryInterval);
  const chosen = date.extra_services ?? [];
  const offered = services.filter(({is_visible}) => is_visible);
  return (
    <View style={styles.card} testID={`shipmentBlock-${id}`}>
      <DeliveryDetails shipment={shipment} date={date} cost={cost} />
      {dateSelector.length > 1 && (
        <DayList
          days={dateSelector}
          chosenDay={day}
          onChoose={option => props.onChoose({dates: toDates(option)})}
        />
      )}
      {!!hours && (
        <View style={styles.part}>
          {slots.length > 1 ? (
            <TouchableInputLike
              label="Время"
              value={hours.title}
              onPress={() => setIsChoosingTime(true)}
              testID={`shipmentTime-${id}`}
            />
          ) : (
            <>
              <FText style={styles.title}>Время</FText>
              <FText style={styles.text}>{hours.title}</FText>
            </>
          )}
          <TimeList
            hours={slots}
            groups={props.timeGroups}
            chosen={hours}
            onChoose={({params}) =>
              props.onChoose({dates: date.dates, times: params?.times, cost: params?.cost})
            }
            isVisible={isChoosingTime}
            onHide={() => setIsChoosingTime(false)}
          />
        </View>
      )}
      {offered.length > 0 && (
        <View>
          <FText style={styles.title}>Разгрузка</FText>
          {offered.map(service => (
            <ExtraService
              key={service.id}
              service={service}
              chosen={chosen}
              onToggle={() => {
                IvuAnalytics.clickServiceFieldLabel(service.name ?? '');
                props.onPressService(service);
              }}
            />
          ))}
        </View>
      )}
      {messages?.map((message, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: messages have no ids
        <TemplateMessage key={index} message={message} />
      ))}
    </View>
  );
};

const PADDING = 16;

const useStyles = themed(theme => ({
  card: {
    gap: 16,
    padding: PADDING,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: theme.fieldBorder,
  },
  part: {gap: 8},
  title: {...Fonts.type.bold14, color: theme.textSecondary},
  text: {...Fonts.type.base16, color: theme.text},
  // Let the days reach the edges of the card, so that the user sees that they can scroll.
  days: {marginHorizontal: -PADDING},
  dayRow: {gap: 8, paddingHorizontal: PADDING},
}));
