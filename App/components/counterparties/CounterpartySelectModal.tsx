import type {Counterparty} from 'App/api/records/user';
import {Checkmark, Plus24} from 'App/components/icons/signs';
import {Button} from 'App/components/ui/buttons/Button';
import {Separator} from 'App/components/ui/layout/Separator';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {described} from 'App/platform/described';
import {stuffActions} from 'App/store/stuff';
import {selectActiveCounterparty, userActions} from 'App/store/user';
import {
  selectChosenCounterpartyId,
  selectCounterpartiesList,
} from 'App/store/user/activeCounterparty';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {CounterpartySummary} from './CounterpartySummary';

type CounterpartyOptionProps = {
  counterparty: Counterparty;
  isActive: boolean;
  onPress: () => void;
  testID: string;
};

const CounterpartyOption = ({counterparty, isActive, onPress, testID}: CounterpartyOptionProps) => {
  const styles = useStyles();
  return (
    <TouchableOpacity
      disabled={isActive}
      onPress={onPress}
      accessibilityRole="radio"
      accessibilityLabel={counterparty.name}
      {...described(counterparty.description)}
      aria-checked={isActive}
      testID={testID}
    >
      <CounterpartySummary counterparty={counterparty} nameLines={2}>
        <View style={styles.sign}>{isActive && <Checkmark color={Colors.taviBlue} />}</View>
      </CounterpartySummary>
    </TouchableOpacity>
  );
};

export const CounterpartySelectModal = () => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const activeId = useAppSelector(selectActiveCounterparty)?.id;
  const counterparties = useAppSelector(state => selectCounterpartiesList(state, activeId));
  const chosenId = useAppSelector(selectChosenCounterpartyId);
  const canAdd = useAppSelector(({user}) => !!user.allCounterpartiesList?.canAdd);
  useEffect(() => {
    dispatch(userActions.getActiveCounterpartyRequest());
  }, [dispatch]);

  const hide = () => dispatch(stuffActions.hideSwipeModal());
  const add = () =>
    dispatch(
      stuffActions.showSwipeModal('AddCounterparty', {
        headerLeftText: 'Назад',
        onPressLeft: () => dispatch(stuffActions.showSwipeModal('ChooseCounterparty')),
      }),
    );

  return (
    <View style={styles.sheet}>
      <SheetScrollView
        style={ApplicationStyles.flex}
        contentContainerStyle={styles.content}
        accessibilityRole="radiogroup"
        testID="counterpartyList"
      >
        <FText style={styles.text}>
          От контрагента зависят цены, способы оплаты и доставки. Для редактирования контрагентов
          перейдите{'\n'}
          <FText
            style={styles.link}
            onPress={() => {
              getInstance()?.navigate('PersonalData');
              hide();
            }}
            accessibilityRole="link"
          >
            в настройки профиля
          </FText>
        </FText>
        {counterparties.map((counterparty, index) => (
          <View key={counterparty.id}>
            {index > 0 && <Separator />}
            <CounterpartyOption
              counterparty={counterparty}
              isActive={counterparty.id === chosenId}
              onPress={() => {
                dispatch(userActions.setUserActiveCounterparty(counterparty.id));
                hide();
              }}
              testID={`counterparty-${counterparty.id}-${index}`}
            />
          </View>
        ))}
      </SheetScrollView>
      {canAdd && (
        <Button
          type="primaryM"
          title="Новый контрагент"
          Icon={Plus24}
          shouldShowIcon
          onPress={add}
          style={styles.button}
          testID="newCounterparty"
        />
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  sheet: {flex: 1, width: '100%', maxWidth: 480, alignSelf: 'center'},
  content: {padding: 16},
  text: {
    ...Fonts.type.base14,
    marginBottom: 16,
    textAlign: 'center',
    color: theme.isDarkMode ? Colors.white : undefined,
  },
  link: {color: theme.accent},
  sign: {width: 24},
  button: {padding: 16},
}));
