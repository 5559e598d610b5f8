/*
 * Shows the row with a switch, a checkmark or a radio button, including disabled and unchecked
 * states. `StatefulBooleanRow` holds the checked state, so that a tap changes the row as it would
 * on a real screen.
 */
import {ArrowTickRight} from 'App/components/icons';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {Colors} from 'App/theme/Colors';
import {type ComponentProps, useState} from 'react';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'BooleanRow', args: storyStyles.paddingHorizontal} satisfies StoryFile;

/**
 * The given props are spread last and win over the state. A variant with `isChecked={false}`
 * therefore stays off: a tap may flip the inner state, but the row still gets false. Passing
 * `onCheckedChange` would likewise cut the row off from the state.
 */
const StatefulBooleanRow = (props: ComponentProps<typeof BooleanRow>) => {
  // Starts checked, so variants that don't pass `isChecked` open in the on state.
  const [isChecked, setIsChecked] = useState(true);
  return (
    <BooleanRow
      icon={<ArrowTickRight color={Colors.grey12} />}
      isChecked={isChecked}
      onCheckedChange={() => setIsChecked(!isChecked)}
      {...props}
    />
  );
};

const brand = {title: 'Без торговой марки', description: '1742'};

export const Switch = () => <StatefulBooleanRow {...brand} />;
export const SwitchDark = Switch;
export const SwitchDisabled = () => <StatefulBooleanRow {...brand} disabled />;
export const SwitchDisabledDark = SwitchDisabled;
export const SwitchDisabledOff = () => <StatefulBooleanRow {...brand} disabled isChecked={false} />;
export const SwitchDisabledOffDark = SwitchDisabledOff;
export const Checkmark = () => (
  <StatefulBooleanRow title="Безналичный платёж по счёту" type="checkmark" />
);
export const CheckmarkDark = Checkmark;
export const DescriptionCheckmark = () => (
  <StatefulBooleanRow {...brand} type="descriptionCheckmark" isChecked={false} />
);
export const RadioButton = () => <StatefulBooleanRow {...brand} type="radioButton" />;
export const RadioButtonDark = RadioButton;
