import {Input} from 'App/components/ui/fields/Input';
import {type Range, RangeSlider} from 'App/components/ui/fields/RangeSlider';
import {type ComponentProps, useState} from 'react';
import {StyleSheet, View} from 'react-native';

type End = 'from' | 'to';

type SliderComponentProps = {
  value: Range;
  trackMin: number;
  trackMax: number;
  /** Called while the user drags a thumb or types. */
  onChange: (value: Range) => void;
  /** Called when the user releases a thumb, or leaves a field after typing. */
  onCommit: (value: Range, by: 'line' | 'input') => void;
};

/**
 * From this maximum on, the track has only `STEPS` steps, because users can't move a thumb by a
 * single rouble.
 */
const LONG_TRACK = 1_000_000;
const STEPS = 100;

const clean = (text: string) => text.replace(',', '.').replace(/[^\d.]/g, '');

const clamp = (bound: number, min: number, max: number) => Math.min(max, Math.max(min, bound));

const getStep = (trackMin: number, trackMax: number) =>
  trackMax >= LONG_TRACK ? Math.max(1, Math.round((trackMax - trackMin) / STEPS)) : 1;

type EndFieldProps = Pick<
  ComponentProps<typeof Input>,
  'label' | 'value' | 'placeholder' | 'isNeedUpdate' | 'onChange' | 'onBlur' | 'testID'
>;

const EndField = (props: EndFieldProps) => (
  <Input
    {...props}
    useValueFromProps
    keyboardType="numeric"
    returnKeyType="done"
    // Select the old value, so that typing replaces it.
    selectTextOnFocus
    maxLength={10}
    disableAutoComplete
    containerStyle={styles.field}
  />
);

/** Slider for a range, with a text field for each end. */
export const SliderComponent = (props: SliderComponentProps) => {
  const {value, trackMin, trackMax, onChange, onCommit} = props;
  const [from, to] = value;
  /** Text that the user is typing. It may not be a valid end of the range yet. */
  const [typed, setTyped] = useState<{end: End; text: string}>();

  /** Returns the range with one end moved. Neither end can pass the other one. */
  const moveEnd = (end: End, number: number): Range => {
    const bound = clamp(number, trackMin, trackMax);
    return end === 'from' ? [Math.min(bound, to), to] : [from, Math.max(bound, from)];
  };
  const handleTyping = (end: End) => (given: string) => {
    const text = clean(given);
    const number = Number(text) || 0;
    setTyped({end, text: number > trackMax ? String(trackMax) : text});
    onChange(moveEnd(end, number));
  };
  const commitTyped = () => {
    if (typed) {
      // An empty start means the minimum, an empty end the maximum.
      const number = Number(typed.text) || (typed.end === 'from' ? trackMin : trackMax);
      setTyped(undefined);
      onCommit(moveEnd(typed.end, number), 'input');
    }
  };
  const getText = (end: End, bound: number) => (typed?.end === end ? typed.text : String(bound));

  const fieldProps = {
    // Re-renders both fields when the range or the typed text changes.
    isNeedUpdate: `${from} ${to} ${typed?.text}`,
    onBlur: commitTyped,
  };
  return (
    <View>
      <View style={styles.fields} testID="rangeView">
        <EndField
          {...fieldProps}
          label="От"
          value={getText('from', from)}
          placeholder={String(trackMin)}
          onChange={handleTyping('from')}
          testID="minPriceTextInput"
        />
        <EndField
          {...fieldProps}
          label="До"
          value={getText('to', to)}
          placeholder={String(trackMax)}
          onChange={handleTyping('to')}
          testID="maxPriceTextInput"
        />
      </View>
      <RangeSlider
        min={trackMin}
        max={trackMax}
        step={getStep(trackMin, trackMax)}
        value={value}
        onChange={range => {
          // Discard the text of a field that is still focused, because the thumb sets a new value.
          setTyped(undefined);
          onChange(range);
        }}
        onRelease={range => onCommit(range, 'line')}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  fields: {flexDirection: 'row', gap: 16, marginBottom: 12},
  field: {flex: 1},
});
