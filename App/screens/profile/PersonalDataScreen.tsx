import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {UserRecord} from 'App/api/records/user';
import {Counterparties} from 'App/components/counterparties/Counterparties';
import {AutoSaveInput} from 'App/components/forms/AutoSaveInput';
import {AutoSavePage} from 'App/components/forms/AutoSavePage';
import {AutoSavePhone} from 'App/components/forms/AutoSavePhone';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useLastKnown} from 'App/components/forms/useLastKnown';
import {ArrowTickRight} from 'App/components/icons';
import {Card} from 'App/components/icons/payment';
import {MatureSwitcher} from 'App/components/icons/shop';
import {Lock} from 'App/components/icons/signs';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {Row} from 'App/components/ui/layout/Row';
import {Separator} from 'App/components/ui/layout/Separator';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useWaitForParts} from 'App/helpers/hooks/useWaitForParts';
import type {ScreenProps} from 'App/navigation/screen';
import {usePushOnce} from 'App/navigation/usePushOnce';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {personalDataActions} from 'App/store/personalData';
import type {QueryStatus} from 'App/store/query';
import {appManifestSelector, stuffActions} from 'App/store/stuff';
import {selectUser, userActions} from 'App/store/user';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {StyleSheet, View} from 'react-native';
import {AccountActions} from './personalData/AccountActions';
import {AdditionalPhones} from './personalData/AdditionalPhones';
import {ProfilePhoto} from './personalData/ProfilePhoto';

/** Switch for adult items. The user must confirm their age to switch it on. */
const MatureSwitch = ({user}: {user: UserRecord}) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const change = (isOn: boolean) => {
    IvuAnalytics.showMature(isOn ? 'switch_on' : 'switch_off');
    if (!isOn) {
      // The second argument, `immature`, hides adult items again.
      dispatch(userActions.setIsMatureRequest(user.id, true));
      return;
    }
    dispatch(
      stuffActions.showSwipeModal('Confirmation', {
        title: 'Подтвердите возраст',
        description: 'Подтвердите, что вы старше 18 лет, чтобы смотреть соответствующие товары',
        buttonTitle: 'Подтвердить',
        onPress: () => {
          IvuAnalytics.showMature('confirm');
          dispatch(userActions.setIsMatureRequest(user.id));
        },
      }),
    );
  };
  return (
    <BooleanRow
      title="Показывать товары 18+"
      icon={<MatureSwitcher isDarkMode={isDarkMode} />}
      isChecked={!!user.is_mature}
      onCheckedChange={change}
      testID="matureSwitch"
    />
  );
};

const Settings = ({user}: {user: UserRecord}) => {
  const push = usePushOnce();
  const hasCards = useAppSelector(state => !!appManifestSelector(state)?.showSavedCards);
  const theme = useTheme();
  const row = {rightIcon: <ArrowTickRight />, style: styles.row, titleStyle: styles.title};
  const openCards = () => {
    IvuAnalytics.paymentCardProfile(['click']);
    push('PaymentCards', {title: 'Сохранённые карты', fromPersonal: true});
  };
  return (
    <View>
      {hasCards && (
        <>
          <Row
            {...row}
            title="Сохранённые карты"
            leftIcon={<Card color={theme.text} />}
            leftIconStyle={styles.icon}
            onPress={openCards}
          />
          <Separator />
        </>
      )}
      <MatureSwitch user={user} />
      <Separator />
      <Row
        {...row}
        title="Изменить пароль"
        leftIcon={<Lock isDarkMode={theme.isDarkMode} />}
        leftIconStyle={styles.icon}
        onPress={() => push('ChangePassword', {pageType: 'password_screen'})}
      />
    </View>
  );
};

const isLoaded = ({loadedKey}: QueryStatus) => loadedKey !== undefined;

/**
 * The user's data and settings. Each field is saved automatically. Additional phones and
 * counterparties load separately. If they load too late, a button appears in their place first.
 */
const PersonalData = ({navigation}: ScreenProps<'PersonalData'>) => {
  const dispatch = useAppDispatch();
  const user = useLastKnown(useAppSelector(selectUser));
  const [isVisible, arePhonesInTime, areCounterpartiesInTime] = useWaitForParts(
    !!user,
    useLastKnown(useAppSelector(({personalData}) => isLoaded(personalData.phones))),
    useLastKnown(useAppSelector(({counterparties}) => isLoaded(counterparties.managed))),
  );
  if (!user) {
    return null;
  }
  const saveAs =
    (field: 'name' | 'phone' | 'email') => (text: string, reply: FormCallbacks<void>) =>
      dispatch(personalDataActions.changeUserRequest({data: {[field]: text}, ...reply}));
  return (
    <AutoSavePage navigation={navigation} testID="personalDataScreen">
      <ProfilePhoto user={user} />
      <AutoSaveInput
        label="Имя"
        placeholder="Соколова Анна Игоревна"
        stored={user.name}
        send={saveAs('name')}
        maxLength={Constants.maxLengthInput}
        textContentType="name"
        testID="personalName"
      />
      <AutoSavePhone
        label="Сотовый телефон"
        stored={user.phone}
        send={saveAs('phone')}
        testID="personalPhone"
      />
      <AdditionalPhones userId={user.id} isInTime={arePhonesInTime} />
      <View style={[styles.end, !isVisible && styles.invisible]}>
        <AutoSaveInput
          label="Электронная почта"
          placeholder="anna@mail.ru"
          stored={user.email}
          send={saveAs('email')}
          maxLength={Constants.maxLengthInput}
          keyboardType="email-address"
          textContentType="emailAddress"
          testID="personalEmail"
        />
        <Counterparties isInTime={areCounterpartiesInTime} />
        <Settings user={user} />
        <AccountActions user={user} />
      </View>
    </AutoSavePage>
  );
};

const PersonalDataScreen = (props: ScreenProps<'PersonalData'>) => (
  <ProtectedForm>
    <PersonalData {...props} />
  </ProtectedForm>
);

export default PersonalDataScreen;

const styles = StyleSheet.create({
  end: {gap: 24},
  /**
   * Hides the fields below the phone numbers until the phone numbers and companies have their final
   * size. Otherwise the fields would move.
   */
  invisible: {opacity: 0, pointerEvents: 'none'},
  row: {minHeight: 48},
  title: Fonts.type.base16,
  icon: {width: 24, marginRight: 12, alignItems: 'center'},
});
