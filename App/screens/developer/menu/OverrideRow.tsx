import {Switch} from 'App/components/ui/buttons/Switch';
import {Input} from 'App/components/ui/fields/Input';
import {Row} from 'App/components/ui/layout/Row';
import {useEffect, useEffectEvent, useState} from 'react';
import {Platform, StyleSheet, View} from 'react-native';

type OverrideRowProps = {
  title: string;
  description?: string;
  isOn: boolean;
  /** What is in force; without it there is nothing to type. */
  text?: string;
  placeholder?: string;
  onChange: (isOn: boolean, text: string) => void;
  /** Can't be switched on while the field is empty. */
  needsText?: boolean;
  /** Another text switches it on by itself. */
  isOnWhenTyped?: boolean;
  /** What was typed counts, too, when the menu closes before the field is left. */
  savesOnLeaving?: boolean;
  /** Browsers don't let a page change it. */
  needsPhone?: boolean;
};

/** Something that developers switch on, and mostly what it is to be. */
export const OverrideRow = ({title, isOn, text, onChange, ...props}: OverrideRowProps) => {
  const isOff = props.needsPhone && Platform.OS === 'web';
  const [typed, setTyped] = useState(text ?? '');
  const [stored, setStored] = useState(text);
  if (stored !== text) {
    setStored(text);
    setTyped(text ?? '');
  }
  const change = (next: boolean) => {
    if (typed || !next || !props.needsText) {
      onChange(next, typed);
    }
  };
  const save = () => {
    if (typed !== (text ?? '')) {
      const hasNeeded = !!typed || !props.needsText;
      onChange((isOn || !!props.isOnWhenTyped) && hasNeeded, typed);
    }
  };
  const leave = useEffectEvent(() => {
    if (props.savesOnLeaving) {
      save();
    }
  });
  useEffect(() => () => leave(), []);
  return (
    <View style={styles.row}>
      <Row
        title={title}
        description={isOff ? 'Работает только на телефоне' : props.description}
        rightIcon={
          <Switch value={isOn} onValueChange={change} disabled={isOff} accessibilityLabel={title} />
        }
      />
      {text !== undefined && !isOff && (
        <Input
          inputType="S"
          label={title}
          placeholder={props.placeholder ?? ''}
          value={typed}
          onChange={setTyped}
          onBlur={save}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({row: {gap: 8}});
