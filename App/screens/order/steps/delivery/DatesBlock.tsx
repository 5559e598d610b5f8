import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {FIXED_SIZE, SkeletonUnit} from 'App/components/ui/skeletons/SkeletonUnit';
import {FText} from 'App/components/ui/text/FText';
import {Hint} from 'App/components/ui/text/Hint';
import {Constants} from 'App/config/Constants';
import {getShipmentKey} from 'App/helpers/delivery/deliveries';
import {getOfferedServices} from 'App/helpers/delivery/deliveryPlan';
import type {ShipmentWithDates} from 'App/helpers/delivery/shipments';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {formatRoubles} from 'App/helpers/text/numbers';
import {pluralize} from 'App/helpers/text/plurals';
import {selectAddressDelivery} from 'App/store/order/addressDelivery';
import {selectCityDelivery} from 'App/store/order/deliveryChoices';
import {selectDeliveryCosts} from 'App/store/order/deliveryCosts';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {ServiceOffer} from './ServiceOffer';
import {ShipmentType} from './ShipmentType';
import type {Shipments} from './useShipments';

const {deliveryClass} = Constants;

/** As high as one shipment, until the real ones were seen. */
const USUAL_HEIGHT = 280;

const getHints = ({service, offer}: Shipments, pickupMessage?: string) => {
  const {storage_time: days, work_time} = offer.point ?? {};
  const pickupHint = [
    service?.type === deliveryClass.pickup && pickupMessage,
    !!days && `Срок хранения ${days} ${pluralize(days, 'день', 'дня', 'дней')}.`,
  ];
  return [
    pickupHint.filter(Boolean).join(' '),
    work_time && `График работы пункта выдачи: ${work_time}`,
    service?.additional_info,
  ].filter(Boolean);
};

const reportWarehouses = (shipments: ShipmentWithDates[]) =>
  IvuAnalytics.warehouse(
    shipments.map(getShipmentKey),
    shipments.flatMap(({stock_id = 0, cost = 0}) => [stock_id, cost]),
  );

/** When the order comes, in how many parts, and what the buyer adds to its delivery. */
export const DatesBlock = ({shipments: all}: {shipments: Shipments}) => {
  const {service, offer, variant, dates} = all;
  const isDarkMode = useIsDarkMode();
  const {deliveryCost, extraServiceCost} = useAppSelector(selectDeliveryCosts);
  const timeGroups = useAppSelector(selectAddressDelivery)?.timeGroups ?? Constants.array;
  const pickupMessage = useAppSelector(selectCityDelivery)?.pickupMessage;
  const [height, setHeight] = useState(USUAL_HEIGHT);

  const {point, variants, defaultVariant = 0} = offer;
  const shipments = variants[variant] ?? [];
  const services = shipments.map(shipment => getOfferedServices(offer, shipment));

  const report = useEffectEvent(() => {
    if (shipments.length > 1) {
      reportWarehouses(shipments);
    }
  });
  // Once, however often the buyer changes between one parcel and several.
  useEffect(() => report(), []);

  const takeService = (serviceId: number) =>
    services.forEach((offered, place) => {
      const wanted = offered.find(({id}) => id === serviceId);
      if (wanted && !dates[place]?.extra_services?.includes(String(serviceId))) {
        IvuAnalytics.clickServiceFieldLabel(wanted.name ?? '');
        all.pressService(place, wanted);
      }
    });

  const hints = getHints(all, pickupMessage);
  const total = (deliveryCost ?? 0) + extraServiceCost;

  return (
    <View style={styles.block}>
      {variants.length > 1 && (
        <BooleanRow
          title={service?.shipment_union_text?.title ?? ''}
          description={`\n${service?.shipment_union_text?.description ?? ''}`}
          descriptionStyle={Fonts.type.base14}
          isChecked={variant !== defaultVariant}
          onCheckedChange={isOn => all.chooseVariant(isOn ? 1 - defaultVariant : defaultVariant)}
          testID="shipmentUnionBlock"
        />
      )}
      {!offer.services ? (
        // Nothing that is in sight moves when the dates come.
        <SkeletonUnit height={height} style={styles.skeleton} />
      ) : (
        <>
          <View
            style={styles.block}
            onLayout={({nativeEvent: {layout}}) => setHeight(layout.height)}
          >
            {shipments.map((shipment, place) => {
              const {cost_modifiers: costs} = point ?? {};
              const own = (costs?.[variant] ?? costs?.[0])?.[place];
              const date = dates[place] ?? {};
              return (
                <ShipmentType
                  key={getShipmentKey(shipment)}
                  id={place}
                  shipment={shipment}
                  date={date}
                  cost={own?.cost ?? date.cost}
                  services={services[place] ?? []}
                  timeGroups={timeGroups}
                  onChoose={day => all.chooseDay(place, day)}
                  onPressService={pressed => all.pressService(place, pressed)}
                />
              );
            })}
          </View>
          {all.haveServicesFailed && (
            <RetryLine
              text="Не удалось загрузить дополнительные услуги."
              onPress={all.loadServices}
            />
          )}
          {total > 0 && (
            <View style={styles.total} testID="totalCost">
              <FText style={[styles.sum, isDarkMode && ApplicationStyles.whiteText]}>
                Всего за доставку
              </FText>
              <FText style={[styles.sum, isDarkMode && ApplicationStyles.whiteText]}>
                {formatRoubles(total)}
              </FText>
            </View>
          )}
          {hints.length > 0 && (
            <View>
              {hints.map(hint => (
                <Hint key={hint} message={hint || ''} containerStyle={styles.hint} />
              ))}
            </View>
          )}
        </>
      )}
      <ServiceOffer key={service?.id} services={services} onTake={takeService} />
    </View>
  );
};

const styles = StyleSheet.create({
  block: {gap: 16},
  skeleton: {...FIXED_SIZE, marginTop: 0},
  total: {flexDirection: 'row', justifyContent: 'space-between', gap: 16},
  sum: {...Fonts.type.bold16, color: Colors.grey87},
  hint: {paddingHorizontal: 0},
});
