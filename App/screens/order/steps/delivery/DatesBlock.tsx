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
import {formatRoubles} from 'App/helpers/text/numbers';
import {pluralize} from 'App/helpers/text/plurals';
import {selectAddressDelivery} from 'App/store/order/addressDelivery';
import {selectCityDelivery} from 'App/store/order/deliveryChoices';
import {selectDeliveryCosts} from 'App/store/order/deliveryCosts';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useEffectEvent, useState} from 'react';
import {View} from 'react-native';
import {ServiceOffer} from './ServiceOffer';
import {ShipmentType} from './ShipmentType';
import type {ChosenDelivery} from './useChosenDelivery';

const {deliveryClass} = Constants;

/** Height of one shipment, used until the real shipments are measured. */
const USUAL_HEIGHT = 280;

const getHints = ({deliveryService, offer}: ChosenDelivery, pickupMessage?: string) => {
  const {storage_time: days, work_time} = offer.point ?? {};
  const pickupHint = [
    deliveryService?.type === deliveryClass.pickup && pickupMessage,
    !!days && `Срок хранения ${days} ${pluralize(days, 'день', 'дня', 'дней')}.`,
  ];
  return [
    pickupHint.filter(Boolean).join(' '),
    work_time && `График работы пункта выдачи: ${work_time}`,
    deliveryService?.additional_info,
  ].filter(Boolean);
};

const reportWarehouses = (shipments: ShipmentWithDates[]) =>
  IvuAnalytics.warehouse(
    shipments.map(getShipmentKey),
    shipments.flatMap(({stock_id = 0, cost = 0}) => [stock_id, cost]),
  );

const useReportWarehouses = (shipments: ShipmentWithDates[]) => {
  const report = useEffectEvent(() => {
    if (shipments.length > 1) {
      reportWarehouses(shipments);
    }
  });
  // Report once, even if the user switches between one and several shipments.
  useEffect(() => report(), []);
};

/**
 * Switch that splits the order into several shipments, or unites them if it is split by default.
 */
const SplitSwitch = ({delivery}: {delivery: ChosenDelivery}) => {
  const {deliveryService, offer, variant, chooseVariant} = delivery;
  const text = deliveryService?.shipment_union_text;
  const {defaultVariant = 0} = offer;
  // There are two variants at most: 0 is a single shipment, 1 is the split order.
  const otherVariant = defaultVariant ? 0 : 1;
  return (
    <BooleanRow
      title={text?.title ?? ''}
      description={`\n${text?.description ?? ''}`}
      descriptionStyle={Fonts.type.base14}
      isChecked={variant !== defaultVariant}
      onCheckedChange={isOn => chooseVariant(isOn ? otherVariant : defaultVariant)}
      testID="shipmentUnionBlock"
    />
  );
};

const DeliverySummary = ({delivery}: {delivery: ChosenDelivery}) => {
  const styles = useStyles();
  const {deliveryCost, extraServiceCost} = useAppSelector(selectDeliveryCosts);
  const total = (deliveryCost ?? 0) + extraServiceCost;
  const pickupMessage = useAppSelector(selectCityDelivery)?.pickupMessage;
  const hints = getHints(delivery, pickupMessage);
  return (
    <>
      {total > 0 && (
        <View style={styles.total} testID="totalCost">
          <FText style={styles.sum}>Всего за доставку</FText>
          <FText style={styles.sum}>{formatRoubles(total)}</FText>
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
  );
};

export const DatesBlock = ({delivery}: {delivery: ChosenDelivery}) => {
  const {deliveryService, offer, variant, dates} = delivery;
  const styles = useStyles();
  const timeGroups = useAppSelector(selectAddressDelivery)?.timeGroups ?? Constants.array;
  const [height, setHeight] = useState(USUAL_HEIGHT);

  const {point, variants} = offer;
  const areExtraServicesPending = !offer.services;
  const shipments = variants[variant] ?? [];
  const extraServices = shipments.map(shipment => getOfferedServices(offer, shipment));
  // A pickup point can have its own prices. If there are none for the split order, those for a
  // single shipment apply.
  const pointCosts = point?.cost_modifiers?.[variant] ?? point?.cost_modifiers?.[0];

  useReportWarehouses(shipments);

  /** Selects an extra service for all shipments that offer it. */
  const selectExtraService = (extraId: number) =>
    extraServices.forEach((offered, index) => {
      const extraService = offered.find(({id}) => id === extraId);
      const isSelected = dates[index]?.extra_services?.includes(String(extraId));
      if (extraService && !isSelected) {
        IvuAnalytics.clickServiceFieldLabel(extraService.name ?? '');
        delivery.toggleExtraService(index, extraService);
      }
    });

  return (
    <View style={styles.block}>
      {variants.length > 1 && <SplitSwitch delivery={delivery} />}
      {areExtraServicesPending ? (
        // As high as the previous shipments, so that visible content doesn't move when the new ones
        // appear.
        <SkeletonUnit height={height} style={styles.skeleton} />
      ) : (
        <>
          <View
            style={styles.block}
            onLayout={({nativeEvent: {layout}}) => setHeight(layout.height)}
          >
            {shipments.map((shipment, index) => {
              const date = dates[index] ?? {};
              return (
                <ShipmentType
                  key={getShipmentKey(shipment)}
                  id={index}
                  shipment={shipment}
                  date={date}
                  cost={pointCosts?.[index]?.cost ?? date.cost}
                  services={extraServices[index] ?? []}
                  timeGroups={timeGroups}
                  onChoose={day => delivery.chooseDay(index, day)}
                  onPressService={pressed => delivery.toggleExtraService(index, pressed)}
                />
              );
            })}
          </View>
          {delivery.haveExtraServicesFailed && (
            <RetryLine
              text="Не удалось загрузить дополнительные услуги."
              onPress={delivery.loadExtraServices}
            />
          )}
          <DeliverySummary delivery={delivery} />
        </>
      )}
      <ServiceOffer
        key={deliveryService?.id}
        services={extraServices}
        selectedIds={dates.flatMap(({extra_services}) => extra_services ?? [])}
        onSelect={selectExtraService}
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  block: {gap: 16},
  skeleton: {...FIXED_SIZE, marginTop: 0},
  total: {flexDirection: 'row', justifyContent: 'space-between', gap: 16},
  sum: {...Fonts.type.bold16, color: theme.text},
  hint: {paddingHorizontal: 0},
}));
