import {useSelectDelivery} from 'App/components/delivery/useSelectDelivery';
import {Button} from 'App/components/ui/buttons/Button';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Input} from 'App/components/ui/fields/Input';
import {BottomBar} from 'App/components/ui/layout/BottomBar';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {reportAddressDelivery} from 'App/screens/delivery/reportAddressDelivery';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {StyleSheet, View} from 'react-native';
import type {useSelectedPlace} from './useSelectedPlace';

/** Height of the panel's rounded top, which covers the edge of the map. */
export const PANEL_EDGE = 16;

type PlacePanelProps = {
  selectedPlace: ReturnType<typeof useSelectedPlace>;
  /** Whether the user is moving the pin to another place. */
  isMoving: boolean;
};

/**
 * Shows the selected address and the button for the next step. Users who can't see the map need
 * only this panel.
 */
export const PlacePanel = ({selectedPlace, isMoving}: PlacePanelProps) => {
  const {text, verdict, manager, hasFailed, retry} = selectedPlace;
  const push = usePushOnce();
  const {selectDelivery, isSelecting} = useSelectDelivery();
  const isLoading = isMoving || selectedPlace.isLoading;
  const {nextStep, error, hint} = isMoving ? {} : verdict;
  const isUntouched = !selectedPlace.place && !isLoading && !hasFailed;
  const advice = isUntouched ? 'Нажмите на дом на карте или введите адрес.' : hint;

  // Put a comma after an incomplete address, so that the user only types what is missing.
  const openSearch = () =>
    push('SearchAddress', {query: nextStep === 'search' ? `${text}, ` : text});
  const openNextStep = () => {
    if (nextStep === 'details') {
      push('AddressDetails');
    } else if (nextStep === 'search') {
      openSearch();
    } else if (manager) {
      // Couriers can't deliver to this address, so a manager arranges the delivery.
      selectDelivery({
        service: manager,
        addressManager: text,
        onSelected: () => reportAddressDelivery(manager),
      });
    }
  };
  return (
    <BottomBar style={styles.panel}>
      <View style={[ApplicationStyles.formColumn, styles.column]}>
        <Input
          label="Адрес"
          value={isMoving || selectedPlace.isLooking ? 'Ищем адрес…' : text}
          useValueFromProps
          error={error}
          isOnlyError
          hint={advice}
          isStub
          multiline
          // Lets the Enter key press this field, although it is multiline.
          blurOnSubmit
          onPress={openSearch}
          containerStyle={styles.field}
          testID="addressInputMapScreen"
        />
        {hasFailed && !isMoving && (
          <RetryLine text="Не удалось проверить доставку по этому адресу." onPress={retry} />
        )}
        <Button
          type="primaryM"
          title={nextStep === 'manager' ? 'Продолжить с менеджером' : 'Привезти сюда'}
          onPress={openNextStep}
          isLoading={isLoading || isSelecting}
          disabled={!nextStep && !isLoading}
          testID="bringHere"
        />
      </View>
    </BottomBar>
  );
};

const styles = StyleSheet.create({
  panel: {
    marginTop: -PANEL_EDGE,
    borderTopWidth: 0,
    borderTopLeftRadius: PANEL_EDGE,
    borderTopRightRadius: PANEL_EDGE,
    boxShadow: `0 -2px 12px ${Colors.black24}`,
  },
  column: {gap: 12},
  /** Reserves room for the line under the field, so that the map doesn't move when it appears. */
  field: {minHeight: 108},
});
