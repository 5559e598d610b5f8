import {useCurrencies} from 'App/components/profile/useCurrencies';
import {TouchableInputLike} from 'App/components/ui/fields/TouchableInputLike';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {selectedCity} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {StyleSheet} from 'react-native';

const CityAndCurrencyScreen = () => {
  const dispatch = useAppDispatch();
  const city = useAppSelector(selectedCity);
  const {name, description} = useAppSelector(({user}) => user.currency);
  // Load the currencies with today's rates now, so that the sheet opens with them.
  useEffectWhenFocused(useCurrencies().load);

  const push = usePushOnce();
  return (
    <ScrollPage contentContainerStyle={styles.fields}>
      <TouchableInputLike
        label="Город доставки"
        value={city.name}
        hint="От него зависят цены на сайте и условия получения заказа."
        onPress={() => push('CityList', {title: 'Город', pageType: 'delivery_city'})}
        testID="selectedCityInput"
      />
      <TouchableInputLike
        label="Валюта"
        value={description ? `${name} - ${description}` : name}
        hint="В этой валюте будут отображаться цены на сайте (по курсу ЦБ РФ), но оплатить заказ можно только российскими рублями."
        onPress={() => dispatch(stuffActions.showSwipeModal('Currency'))}
        testID="selectedCurrencyInput"
      />
    </ScrollPage>
  );
};

export default CityAndCurrencyScreen;

const styles = StyleSheet.create({
  fields: {gap: 24, paddingVertical: 16, paddingHorizontal: LAYOUT_INDENT},
});
