import type {InvalidClaimItem} from 'App/api/records/claim';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useForm} from 'App/components/forms/useForm';
import {CloseIcon} from 'App/components/icons';
import {Button} from 'App/components/ui/buttons/Button';
import {Input} from 'App/components/ui/fields/Input';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {removeSymbolsLeaveSpacesInText} from 'App/helpers/text/cleanTexts';
import type {ScreenProps} from 'App/navigation/screen';
import {claimActions} from 'App/store/claim';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useState} from 'react';
import {View} from 'react-native';

type RefusedProps = Pick<ScreenProps<'AddNotOrderedItemsToClaim'>, 'navigation'> & {
  items: InvalidClaimItem[];
};

/** Item numbers that the server has rejected, with the reasons. */
const Refused = ({items, navigation}: RefusedProps) => {
  const styles = useStyles();
  useEffect(() => {
    const close = {Icon: CloseIcon, label: 'Закрыть', onPress: navigation.goBack};
    navigation.setParams({title: '', hideLeftButtons: true, data: [close]});
  }, [navigation]);
  return (
    <FormPage
      testID="sidsScrollView"
      footer={
        <Button type="primaryM" title="Понятно" onPress={navigation.goBack} testID="accept" />
      }
    >
      <FText style={styles.title} accessibilityRole="header">
        {items.length === 1
          ? 'Артикул не удалось добавить в претензию'
          : 'Некоторые артикулы не удалось добавить в претензию'}
      </FText>
      {items.map(
        ({sid, error}, index) =>
          !!sid && (
            // biome-ignore lint/suspicious/noArrayIndexKey: the same number may have been written twice
            <View key={index} style={styles.refused}>
              <FText style={styles.sid}>{sid}</FText>
              <FText style={styles.text}>{error}</FText>
              {index < items.length - 1 && <Separator style={styles.separator} />}
            </View>
          ),
      )}
    </FormPage>
  );
};

/**
 * Adds items to a claim by their numbers. If the server rejects some of them, shows these with the
 * reasons.
 */
const NotOrderedItems = ({navigation, route}: ScreenProps<'AddNotOrderedItemsToClaim'>) => {
  const {claimId} = route.params;
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const [refused, setRefused] = useState<InvalidClaimItem[]>([]);
  /** Whether the user has pressed the button while the field was empty. */
  const [hasEmptyError, setHasEmptyError] = useState(false);
  const {values, change, getField, message, button, submit} = useForm({
    initial: {sids: ''},
    send: ({sids}, reply) => {
      dispatch(
        claimActions.addAnotherItemsInClaimRequest({
          claimId,
          sids: sids.trim().split(/\s+/),
          ...reply,
        }),
      );
    },
    onSuccess: (invalid: InvalidClaimItem[]) =>
      invalid.length ? setRefused(invalid) : navigation.goBack(),
    failureAfterLeaving: {message: 'Товары не добавлены в претензию'},
  });
  const add = () => (values.sids.trim() ? submit() : setHasEmptyError(true));

  if (refused.length) {
    return <Refused items={refused} navigation={navigation} />;
  }
  const field = getField('sids');
  return (
    <FormPage
      footer={
        <>
          <FormMessage message={message} />
          <Button {...button} type="primaryM" title="Добавить" onPress={add} testID="accept" />
        </>
      }
    >
      <Input
        {...field}
        label="Артикулы"
        hint="Например: 350014 350025 350032"
        error={hasEmptyError ? 'Заполните поле' : field.error}
        placeholderError={hasEmptyError}
        useValueFromProps
        onChange={text => {
          setHasEmptyError(false);
          change('sids', removeSymbolsLeaveSpacesInText(text));
        }}
        onSubmit={add}
        multiline
        // The return key starts a new line.
        returnKeyType="default"
        isNeedCancelIcon
        keyboardType={deviceConfig.isIOS ? 'numbers-and-punctuation' : 'phone-pad'}
        testID="sidSearch"
      />
      <FText style={styles.text} testID="description">
        Если вы получили коробку на свою фамилию/организацию, и в ней товары, которые вы не
        заказывали, укажите их артикулы в этом окне. Вводите цифры через пробел или с новой строки.
      </FText>
    </FormPage>
  );
};

/** Form for the numbers of items that the user received but didn't order. */
const AddNotOrderedItemsToClaimScreen = (props: ScreenProps<'AddNotOrderedItemsToClaim'>) => (
  <ProtectedForm>
    <NotOrderedItems {...props} />
  </ProtectedForm>
);

export default AddNotOrderedItemsToClaimScreen;

const useStyles = themed(theme => ({
  title: {...Fonts.type.bold20, color: theme.text},
  refused: {rowGap: 4},
  separator: {marginTop: 12},
  sid: {...Fonts.type.bold16, color: theme.error},
  text: {...Fonts.type.base14, color: theme.textSecondary},
}));
