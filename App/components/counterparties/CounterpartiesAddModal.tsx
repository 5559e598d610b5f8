import type {LegalEntitySuggestion} from 'App/api/records/address';
import {FormMessage} from 'App/components/forms/FormMessage';
import {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Input} from 'App/components/ui/fields/Input';
import {Row} from 'App/components/ui/layout/Row';
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {removeSymbolsInText} from 'App/helpers/text/cleanTexts';
import {counterpartyActions} from 'App/store/counterparties';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {View} from 'react-native';
import {useLegalEntities} from './useLegalEntities';

type FoundCompaniesProps = Pick<
  ReturnType<typeof useLegalEntities>,
  'found' | 'hasFailed' | 'load'
> & {onSelect: (company: LegalEntitySuggestion) => void};

const FoundCompanies = ({found, hasFailed, load, onSelect}: FoundCompaniesProps) => {
  const styles = useStyles();
  if (hasFailed) {
    return <RetryLine text="Не удалось найти компанию." onPress={load} />;
  }
  if (!found) {
    return <Loader size={20} />;
  }
  if (!found.length) {
    return <FText style={styles.text}>{'Ничего не найдено.\nПопробуйте заполнить вручную'}</FText>;
  }
  return (
    <View>
      {found.map((company, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: branches share the company's tax number, and rows have no state
        <View key={index}>
          {index > 0 && <Separator />}
          <Row
            title={company.name}
            description={company.inn}
            onPress={() => onSelect(company)}
            style={styles.row}
          />
        </View>
      ))}
    </View>
  );
};

/** Sheet to add a company: found in the register by its tax number, or filled in by hand. */
export const CounterpartiesAddModal = ({withoutAutofocus}: SheetParams['AddCounterparty']) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  /**
   * Source of the company's name. Undefined until the user selects a found company or chooses to
   * fill in the name by hand. Reset when the tax number changes.
   */
  const [source, setSource] = useState<'register' | 'user'>();
  const {values, change, getField, message, button} = useForm({
    initial: {inn: '', name: ''},
    required: ['inn', 'name'],
    send: (company, reply) =>
      dispatch(counterpartyActions.addCounterpartyRequest({...company, ...reply})),
    onSuccess: () => {
      dispatch(stuffActions.hideSwipeModal());
      dispatch(
        stuffActions.showSnackbar({
          icon: 'LinkCheck',
          message: 'Контрагент добавлен',
          subtitle: values.name,
        }),
      );
    },
    failureAfterLeaving: {message: 'Контрагент не добавлен'},
  });
  const {isSearch, found, hasFailed, load} = useLegalEntities('party', values.inn, {shortest: 1});

  // Offer to fill in the name by hand only if the search can't provide it.
  const canFillIn = hasFailed || found?.length === 0;

  const setName = (from: typeof source, name = '') => {
    setSource(from);
    change('name', name);
  };

  return (
    <View style={styles.sheet}>
      <SheetScrollView contentContainerStyle={styles.content} style={ApplicationStyles.flex}>
        <FText style={styles.text}>
          Укажите данные компании, которая будет оплачивать и получать заказы
        </FText>
        <Input
          {...getField('inn')}
          useValueFromProps
          onChange={text => {
            change('inn', removeSymbolsInText(text));
            // Another tax number belongs to another company, so clear the name.
            setName(undefined);
          }}
          label="Налоговый идентификатор (ИНН, УНП, БИН)"
          keyboardType="number-pad"
          maxLength={12}
          autoFocus={!withoutAutofocus}
          testID="counterpartyInn"
        />
        {source ? (
          <Input
            {...getField('name')}
            label="Организация"
            editable={source === 'user'}
            autoFocus={source === 'user'}
            testID="counterpartyName"
          />
        ) : (
          isSearch && (
            <FoundCompanies
              found={found}
              hasFailed={hasFailed}
              load={load}
              onSelect={({name, inn}) => {
                change('inn', inn ?? values.inn);
                setName('register', name);
              }}
            />
          )
        )}
        <FormMessage message={message} />
      </SheetScrollView>
      {source ? (
        <Button {...button} type="primaryM" title="Добавить" style={styles.button} />
      ) : (
        canFillIn && (
          <Button
            type="secondaryM"
            title="Заполнить вручную"
            onPress={() => setName('user')}
            style={styles.button}
          />
        )
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  sheet: {flex: 1, width: '100%', maxWidth: 480, alignSelf: 'center'},
  content: {gap: 24, padding: 16},
  text: {
    ...Fonts.type.base14,
    textAlign: 'center',
    color: theme.isDarkMode ? Colors.white : undefined,
  },
  row: {paddingVertical: 12},
  button: {padding: 16},
}));
