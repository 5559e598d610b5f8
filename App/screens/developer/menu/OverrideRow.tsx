import {Switch} from 'App/components/ui/buttons/Switch';
import {Input} from 'App/components/ui/fields/Input';
import {Row} from 'App/components/ui/layout/Row';
import {useEffect, useEffectEvent, useState} from 'react';
import {Platform, StyleSheet, View} from 'react-native';

type OverrideRowProps = {
  title: string;
  description?: string;
  isOn: boolean;
  /** Current value. Without it, the row has no text field. */
  text?: string;
  placeholder?: string;
  onChange: (isOn: boolean, text: string) => void;
  /** Prevents the developer from switching the setting on while the field is empty. */
  needsText?: boolean;
  /** Switches the setting on when a changed text is saved. */
  isOnWhenTyped?: boolean;
  /** Saves the typed text even if the menu closes while the field is focused. */
  savesOnLeaving?: boolean;
  /** Disables the setting in browsers, which don't let a page change it. */
  needsPhone?: boolean;
};

/** Text in a field. If the saved value changes elsewhere, the field shows the new value. */
const useTypedText = (saved?: string) => {
  const [typed, setTyped] = useState(saved ?? '');
  const [lastSaved, setLastSaved] = useState(saved);
  if (lastSaved !== saved) {
    setLastSaved(saved);
    setTyped(saved ?? '');
  }
  return [typed, setTyped] as const;
};

/** Developer setting with a switch and, in most cases, a text field for its value. */
export const OverrideRow = ({title, isOn, text, onChange, ...props}: OverrideRowProps) => {
  const isUnavailable = props.needsPhone && Platform.OS === 'web';
  const [typed, setTyped] = useTypedText(text);
  const canBeOn = !!typed || !props.needsText;
  const toggle = (next: boolean) => {
    if (canBeOn || !next) {
      onChange(next, typed);
    }
  };
  /** If the setting needs a text, an empty field switches it off. */
  const saveText = () => {
    if (typed !== (text ?? '')) {
      const shouldBeOn = isOn || !!props.isOnWhenTyped;
      onChange(shouldBeOn && canBeOn, typed);
    }
  };
  const leave = useEffectEvent(() => {
    if (props.savesOnLeaving) {
      saveText();
    }
  });
  useEffect(() => () => leave(), []);
  return (
    <View style={styles.row}>
      <Row
        title={title}
        description={isUnavailable ? 'Работает только на телефоне' : props.description}
        rightIcon={
          <Switch
            value={isOn}
            onValueChange={toggle}
            disabled={isUnavailable}
            accessibilityLabel={title}
          />
        }
      />
      {text !== undefined && !isUnavailable && (
        <Input
          inputType="S"
          label={title}
          placeholder={props.placeholder ?? ''}
          value={typed}
          onChange={setTyped}
          onBlur={saveText}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({row: {gap: 8}});
