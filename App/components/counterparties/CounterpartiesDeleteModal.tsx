import {FormMessage} from 'App/components/forms/FormMessage';
import {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {counterpartyActions} from 'App/store/counterparties';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

export const CounterpartiesDeleteModal = ({counterparty}: SheetParams['DeleteCounterparty']) => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const styles = useStyles();
  const {id, name, inn} = counterparty;
  const hide = () => dispatch(stuffActions.hideSwipeModal());
  const {message, button} = useForm({
    initial: {},
    send: (_nothing, reply) =>
      dispatch(counterpartyActions.deleteCounterpartyRequest({id, name, ...reply})),
    onSuccess: hide,
    failureAfterLeaving: {message: 'Контрагент не удалён'},
  });
  return (
    <View style={styles.content}>
      <FText style={styles.name}>{name}</FText>
      {!!inn && <FText style={styles.inn}>{inn}</FText>}
      <FormMessage message={message} />
      <View style={styles.buttons}>
        <Button
          type="secondaryM"
          title="Оставить"
          onPress={hide}
          style={ApplicationStyles.flex}
          textStyle={styles.keep}
        />
        <Button
          {...button}
          type="secondaryM"
          title="Удалить"
          style={ApplicationStyles.flex}
          textStyle={{color: theme.error}}
        />
      </View>
    </View>
  );
};

const useStyles = themed(theme => ({
  content: {alignItems: 'center', paddingHorizontal: LAYOUT_INDENT, paddingBottom: 24},
  name: {
    ...Fonts.type.base16,
    textAlign: 'center',
    color: theme.isDarkMode ? Colors.white : undefined,
  },
  inn: {...Fonts.type.base14, marginTop: 4, color: theme.textSecondary},
  buttons: {flexDirection: 'row', gap: 16, width: '100%', maxWidth: 448, marginTop: 24},
  keep: {color: theme.accent},
}));
