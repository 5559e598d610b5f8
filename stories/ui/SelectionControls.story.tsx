/*
 * Shows a checkbox and two switches, normal and lighter, for each mix of value and disabled, and
 * separately a chip with a cross. Handlers do nothing and values are constant, so a tap never
 * changes the props.
 */
import {Chips} from 'App/components/ui/buttons/Chips';
import {ItemCheckBox} from 'App/components/ui/buttons/ItemCheckBox';
import {Switch} from 'App/components/ui/buttons/Switch';
import {View} from 'react-native';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'SelectionControls', args: storyStyles.paddingMedium} satisfies StoryFile;

/**
 * The entries must differ, because their JSON text is used as the React key. The spread hands
 * value and disabled to the switches, while the checkbox gets the value alone.
 */
const STATES = [
  {value: true},
  {value: false},
  {value: true, disabled: true},
  {value: false, disabled: true},
];

const Controls = ({isDarkMode}: {isDarkMode: boolean}) => (
  <View style={[storyStyles.paddingMedium, isDarkMode && storyStyles.backgroundBlack]}>
    {STATES.map(state => (
      <View key={JSON.stringify(state)} style={[storyStyles.alignCenter, storyStyles.marginBottom]}>
        <ItemCheckBox isSelected={state.value} />
        <Switch
          {...state}
          onValueChange={noop}
          isDarkMode={isDarkMode}
          style={storyStyles.marginLeft}
        />
        <Switch
          {...state}
          onValueChange={noop}
          isDarkMode={isDarkMode}
          isLighter
          style={storyStyles.marginLeft}
        />
      </View>
    ))}
  </View>
);

export const Regular = () => <Controls isDarkMode={false} />;
export const RegularDark = () => <Controls isDarkMode />;
/**
 * The title is long on purpose, so that it competes with the cross for width.
 */
export const ChipWithCross = () => (
  <Chips
    title="Торговая марка с очень длинным названием, которое не помещается"
    isSelected
    onPressCross={noop}
  />
);
