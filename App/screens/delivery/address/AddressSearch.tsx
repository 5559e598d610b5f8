import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {AddressSuggestion} from 'App/api/records/address';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Input, type InputHandle} from 'App/components/ui/fields/Input';
import {Row} from 'App/components/ui/layout/Row';
import {getSuggestionsValue} from 'App/helpers/delivery/addresses';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {View} from 'react-native';
import {useAddressSuggestions} from './useAddressSuggestions';
import {getAddressError} from './validatePlace';

type AddressSearchProps = {
  label: string;
  initial?: string;
  /** For a form with separate fields for the house and the flat. */
  isStreetOnly?: boolean;
  onChoose: (suggestion: AddressSuggestion) => void;
  /** Called if the user keeps an address that the search doesn't know. */
  onUnknown: (text: string) => void;
};

const report = (element: string) =>
  IvuAnalytics.checkoutClickElement('click', element, 'delivery_courier');

type SuggestionRowProps = {
  suggestion: AddressSuggestion;
  /** Typed text, which the row highlights. */
  text: string;
  onPress: () => void;
  testID: string;
};

/** Row with a suggested address, and below it the rest of the full address, such as the region. */
const SuggestionRow = ({suggestion, text, ...props}: SuggestionRowProps) => {
  const styles = useStyles();
  const {value = '', unrestricted_value: fullAddress = value} = suggestion;
  return (
    <Row
      title={value}
      titleStyle={styles.title}
      label={fullAddress}
      highlighter={text}
      description={fullAddress.replace(value, '').replace(/,\s*$/, '')}
      style={styles.row}
      {...props}
    />
  );
};

/**
 * Manages the text of an address field and its suggestions. Submitting the text selects the first
 * suggestion, as soon as the suggestions for this text are loaded. `focusField` is called if the
 * selected suggestion is incomplete and the user has to type more.
 */
const useTypedAddress = (
  {initial = '', isStreetOnly, onChoose, onUnknown}: Omit<AddressSearchProps, 'label'>,
  focusField: () => void,
) => {
  const [text, setText] = useState(initial);
  const [error, setError] = useState('');
  const search = useAddressSuggestions(text, isStreetOnly);
  /** `text` without the comma and space that the app adds to an incomplete address. */
  const typed = text.replace(/[\s,]+$/, '');
  /** Whether the user has submitted the text, but its suggestions haven't loaded yet. */
  const [isSubmitted, setIsSubmitted] = useState(false);

  const change = (newText: string) => {
    setText(newText.trimStart());
    setError('');
    setIsSubmitted(false);
  };
  const choose = (suggestion: AddressSuggestion) => {
    report('address_choose');
    const addressError = getAddressError({suggestion}, isStreetOnly);
    if (!addressError) {
      onChoose(suggestion);
      return;
    }
    // Put the incomplete address into the field, so that the user types only what is missing.
    change(`${getSuggestionsValue(suggestion)}, `);
    setError(addressError);
    // Focus the field with a delay, because browsers blur it right after the user submits it.
    setTimeout(focusField);
  };

  const chooseFirst = useEffectEvent(() => {
    setIsSubmitted(false);
    const [first] = search.suggestions;
    if (first) {
      choose(first);
    } else {
      onUnknown(typed);
    }
  });
  const canChoose = isSubmitted && search.isCurrent;
  useEffect(() => {
    if (canChoose) {
      chooseFirst();
    }
  }, [canChoose]);

  const submit = () => (typed ? setIsSubmitted(true) : setError('Введите адрес'));
  return {text, typed, error, search, change, choose, submit};
};

/** Address field with suggestions. Also accepts an address that the search doesn't know. */
export const AddressSearch = ({label, ...props}: AddressSearchProps) => {
  const styles = useStyles();
  const field = useRef<InputHandle>(null);
  const {text, typed, error, search, change, choose, submit} = useTypedAddress(props, () =>
    field.current?.handleFocus(),
  );
  const {suggestions, isCurrent} = search;
  const isUnknown =
    isCurrent && suggestions.every(suggestion => getSuggestionsValue(suggestion) !== typed);
  return (
    <>
      <View style={styles.field}>
        <Input
          label={label}
          value={text}
          useValueFromProps
          onChange={change}
          onFocus={() => report('address_input_click')}
          onSubmit={submit}
          onRef={input => {
            field.current = input;
          }}
          error={error}
          isOnlyError
          multiline
          blurOnSubmit
          returnKeyType="done"
          autoFocus
          disableAutoComplete
          isNeedCancelIcon
          testID="addressInput"
        />
        {search.hasFailed && <RetryLine text="Не удалось найти адреса." onPress={search.load} />}
      </View>
      {suggestions.map((suggestion, index) => (
        <SuggestionRow
          key={suggestion.unrestricted_value ?? suggestion.value ?? ''}
          suggestion={suggestion}
          text={text}
          onPress={() => choose(suggestion)}
          testID={`suggestion-${index}`}
        />
      ))}
      {isUnknown && (
        <Row
          title={`«${typed}»`}
          titleStyle={styles.title}
          description={
            props.isStreetOnly
              ? 'Улицы нет в списке, оставить как есть'
              : 'Адреса нет в списке, его найдёт менеджер'
          }
          onPress={() => props.onUnknown(typed)}
          style={styles.row}
          testID="unknownAddress"
        />
      )}
    </>
  );
};

const useStyles = themed(({isDarkMode}) => ({
  field: {padding: 16},
  row: {
    minHeight: 56,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderTopWidth: 1,
    borderTopColor: isDarkMode ? Colors.grey76 : Colors.grey8,
  },
  title: Fonts.type.base16,
}));
