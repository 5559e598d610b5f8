import {ImageWithButton} from 'App/components/ui/images/ImageWithButton';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {cartActions} from 'App/store/cart';
import {stuffActions} from 'App/store/stuff';
import {Images} from 'App/theme/Images';
import {StyleSheet} from 'react-native';

/**
 * Content of a sheet that appears if the cart can't be added to an earlier order, because that
 * order is already being packed.
 */
export const PackedOrder = () => {
  const dispatch = useAppDispatch();
  const startNewOrder = () => {
    dispatch(stuffActions.hideSwipeModal());
    dispatch(cartActions.checkoutRequest({isNewOrder: true}));
  };
  return (
    <ImageWithButton
      imageUri={Images.notAvailableOrder}
      imageStyle={styles.picture}
      title="Упс, этот заказ уже успел уйти на сборку. Создайте новый."
      buttonTitle="Оформить новый заказ"
      buttonType="primaryM"
      onPress={startNewOrder}
      contentStyle={styles.content}
    />
  );
};

const styles = StyleSheet.create({
  picture: {width: 172, height: 172, marginBottom: 16},
  content: {paddingBottom: 24},
});
