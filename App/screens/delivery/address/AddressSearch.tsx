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
  /** Initial text of the field. */
  initial?: string;
  /** For a form with separate fields for the house and the flat. */
  isStreetOnly?: boolean;
  onChoose: (suggestion: AddressSuggestion) => void;
  /** Called if the user keeps an address that the search doesn't know. */
  onUnknown: (text: string) => void;
};

const report = (element: string) =>
  IvuAnalytics.checkoutClickElement('click', element, 'delivery_courier');

/** Address field with suggestions. Also accepts an address that the search doesn't know. */
export const AddressSearch = ({
  label,
  initial = '',
  isStreetOnly,
  ...props
}: AddressSearchProps) => {
  const styles = useStyles();
  const field = useRef<InputHandle>(null);
  const [text, setText] = useState(initial);
  const [error, setError] = useState('');
  const {suggestions, isCurrent, hasFailed, load} = useAddressSuggestions(text, isStreetOnly);
  const typed = text.replace(/[\s,]+$/, '');
  /** Whether the user has submitted the text and its suggestions are still loading. */
  const [isSubmitted, setIsSubmitted] = useState(false);

  const change = (newText: string) => {
    setText(newText.trimStart());
    setError('');
    setIsSubmitted(false);
  };
  const choose = (suggestion: AddressSuggestion) => {
    report('address_choose');
    const addressError = getAddressError({suggestion}, isStreetOnly);
    if (addressError) {
      // Put the incomplete address into the field, so that the user types only what is missing.
      change(`${getSuggestionsValue(suggestion)}, `);
      setError(addressError);
      // Focus the field with a delay, because browsers blur it right after the keyboard's button is
      // pressed.
      setTimeout(() => field.current?.handleFocus());
    } else {
      props.onChoose(suggestion);
    }
  };

  const submit = useEffectEvent(() => {
    setIsSubmitted(false);
    const [first] = suggestions;
    if (first) {
      choose(first);
    } else {
      props.onUnknown(typed);
    }
  });
  const canSubmit = isSubmitted && isCurrent;
  useEffect(() => {
    if (canSubmit) {
      submit();
    }
  }, [canSubmit]);

  return (
    <>
      <View style={styles.field}>
        <Input
          label={label}
          value={text}
          useValueFromProps
          onChange={change}
          onFocus={() => report('address_input_click')}
          onSubmit={() => (typed ? setIsSubmitted(true) : setError('Введите адрес'))}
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
        {hasFailed && <RetryLine text="Не удалось найти адреса." onPress={load} />}
      </View>
      {suggestions.map((suggestion, index) => {
        const {value = '', unrestricted_value = value} = suggestion;
        return (
          <Row
            key={unrestricted_value}
            title={value}
            titleStyle={styles.title}
            label={unrestricted_value}
            highlighter={text}
            description={unrestricted_value.replace(value, '').replace(/,\s*$/, '')}
            onPress={() => choose(suggestion)}
            style={styles.row}
            testID={`suggestion-${index}`}
          />
        );
      })}
      {isCurrent && suggestions.every(suggestion => getSuggestionsValue(suggestion) !== typed) && (
        <Row
          title={`«${typed}»`}
          titleStyle={styles.title}
          description={
            isStreetOnly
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
