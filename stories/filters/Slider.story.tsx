/*
 * Shows the slider as a controlled component: the story holds the range in state and passes it
 * back as `value`, on a track from 0 to 100.
 */
import {SliderComponent} from 'App/components/filters/controls/SliderComponent';
import type {Range} from 'App/components/ui/fields/RangeSlider';
import {useState} from 'react';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Slider', args: storyStyles.paddingHorizontal} satisfies StoryFile;

const Slider = () => {
  const [value, setValue] = useState<Range>([0, 100]);
  return (
    <SliderComponent
      value={value}
      trackMin={0}
      trackMax={100}
      onChange={setValue}
      onCommit={(range, by) => {
        // A commit updates the state as `onChange` does, but only a commit is logged.
        setValue(range);
        action('range')(range, by);
      }}
    />
  );
};

export const Regular = () => <Slider />;
export const RegularDark = Regular;
