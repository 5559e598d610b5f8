import {SavedPickupPoint} from 'App/components/delivery/SavedPickupPoint';
import {useSelectDelivery} from 'App/components/delivery/useSelectDelivery';
import {Plus} from 'App/components/icons';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import type {PickupPointEntry} from 'App/helpers/delivery/pickupPoints';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {useDeliveryMethods} from 'App/screens/order/steps/delivery/useDeliveryMethods';
import {selectUsedPickupPoints} from 'App/store/order/deliveryChoices';
import {orderSelector} from 'App/store/order/draft';
import {pickupPointActions} from 'App/store/order/pickupPoints';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

/** Pickup points of the user's earlier orders. */
const SavedPickupPointsScreen = () => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const styles = useStyles();
  const push = usePushOnce();
  const {selectDelivery} = useSelectDelivery();
  const {categories, hasFailed, load, savedPoints} = useDeliveryMethods();
  const points = useAppSelector(selectUsedPickupPoints);
  const chosenId = useAppSelector(orderSelector).pickup_point_id;

  const askToRemove = ({pickup_point_id: pointId, address}: PickupPointEntry) => {
    dispatch(
      stuffActions.showSwipeModal('Confirmation', {
        title: 'Удалить сохранённый пункт выдачи?',
        description: address,
        buttonTitle: 'Удалить',
        onPress: () => {
          if (pointId !== undefined) {
            dispatch(pickupPointActions.deleteSavedPickupPointRequest(pointId));
          }
        },
        secondButtonTitle: 'Оставить',
      }),
    );
  };

  if (!categories) {
    return hasFailed ? <RetryButton onPress={load} /> : <Loader />;
  }
  return (
    <ScrollPage contentContainerStyle={styles.content}>
      <TouchableOpacity
        style={styles.others}
        onPress={() => push('DeliveriesMapScreen')}
        accessibilityRole="button"
        testID="otherPickups"
      >
        <View style={styles.disc}>
          <Plus size={12} color={theme.text} />
        </View>
        <FText style={styles.text}>Другой пункт выдачи</FText>
      </TouchableOpacity>
      {points.map(point => (
        <SavedPickupPoint
          key={point.pickup_point_id}
          point={point}
          isSelected={point.pickup_point_id === chosenId}
          onPress={() => selectDelivery({service: point})}
          onNavigateToMap={() => push('DeliveriesMapScreen', {pointId: point.pickup_point_id})}
          onDeleteSavedPickupPoint={() => askToRemove(point)}
        />
      ))}
      {!savedPoints.isKnown && savedPoints.hasFailed && (
        <RetryLine text="Не удалось загрузить сохранённые пункты выдачи." onPress={load} />
      )}
      {!savedPoints.isKnown && !savedPoints.hasFailed && <Loader />}
    </ScrollPage>
  );
};

export default SavedPickupPointsScreen;

const useStyles = themed(theme => ({
  content: {gap: 12, padding: LAYOUT_INDENT},
  others: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: theme.fieldBorder,
  },
  disc: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.isDarkMode ? Colors.grey76 : Colors.grey8,
  },
  text: {...Fonts.type.bold14, color: theme.text},
}));
