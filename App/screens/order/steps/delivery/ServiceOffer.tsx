import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ShipmentExtraService} from 'App/api/records/delivery';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {useEffect, useEffectEvent, useState} from 'react';
import {PictureSheet} from './PictureSheet';

/** Id of the extra service "I unload the order myself". Selecting it removes the movers. */
const WITHOUT_MOVERS = 37;

type ServiceOfferProps = {
  /** Extra services that are available for each shipment. */
  services: ShipmentExtraService[][];
  /** Ids of the extra services that are selected for any shipment. */
  selectedIds: readonly string[];
  onSelect: (serviceId: number) => void;
};

/**
 * Returns the extra service of a shipment whose sheet opens automatically. Undefined if there is
 * none, or if the service that the sheet recommends is unavailable.
 */
const findOffer = (services: ShipmentExtraService[]) => {
  const service = services.find(({auto_popup}) => auto_popup);
  const recommendedId = service?.auto_popup?.selected_id;
  return services.some(({id}) => id === recommendedId) ? service : undefined;
};

/**
 * Recommends an extra service, or asks whether to keep the preselected movers. Opens at most once
 * for each choice of a delivery service.
 */
export const ServiceOffer = ({services, selectedIds, onSelect}: ServiceOfferProps) => {
  const {route} = usePressOrigin();
  /** Undefined until there is an offer. */
  const [isOpen, setIsOpen] = useState<boolean>();
  // Only one sheet opens, even if several shipments have an offer.
  const offer = services.map(findOffer).findLast(found => found);
  const {selected_id: idToSelect = 0, ...popup} = offer?.auto_popup ?? {};
  /** Whether the sheet asks to keep preselected movers. Selecting `idToSelect` removes them. */
  const areMoversPreselected = idToSelect === WITHOUT_MOVERS;

  if (offer && isOpen === undefined) {
    const isSelected = (id: number) => selectedIds.includes(String(id));
    // If the user returns to this delivery service, their earlier decision still applies. Don't say
    // then that declined movers were added, and don't recommend a service that is already selected.
    setIsOpen(offer.is_preselected ? isSelected(offer.id) : !isSelected(idToSelect));
  }

  // Analytics events call movers "loaders".
  const report = (action: string) =>
    IvuAnalytics.popupView(offer?.is_preselected ? 'loader' : 'loader_ask', action, route);
  const reportView = useEffectEvent(() => report('view'));
  const isVisible = !!offer && !!isOpen;
  useEffect(() => {
    if (isVisible) {
      reportView();
    }
  }, [isVisible]);

  const decline = () => {
    report('click_off');
    setIsOpen(false);
    // To remove preselected movers, select the extra service without movers.
    if (areMoversPreselected) {
      onSelect(idToSelect);
    }
  };
  const accept = () => {
    report('click_on');
    setIsOpen(false);
    // Preselected movers stay selected.
    if (!areMoversPreselected) {
      onSelect(idToSelect);
    }
  };
  return (
    <PictureSheet
      isVisible={isVisible}
      onHide={() => setIsOpen(false)}
      imageUri={popup.image && toAbsoluteLink(popup.image)}
      title={popup.title}
      description={popup.description}
      buttonTitle={areMoversPreselected ? 'Отключить' : 'Отказаться'}
      onPress={decline}
      secondButtonTitle={areMoversPreselected ? 'Оставить' : 'Подключить'}
      onSecondPress={accept}
    />
  );
};
