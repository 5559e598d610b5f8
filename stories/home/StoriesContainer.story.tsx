/*
 * Shows the container that switches between story groups, with five pages and with one.
 */
import {StoriesContainer} from 'App/components/stories/StoriesContainer';
import {FText} from 'App/components/ui/text/FText';
import {useState} from 'react';
import {View} from 'react-native';
import {action, noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'StoriesContainer'} satisfies StoryFile;

/**
 * The container takes the current group as a prop, so this wrapper keeps it in state and feeds
 * `onChangeGroup` back into it. `isClosed` stays false, so a close request is reported but doesn't
 * close anything.
 */
const Pages = ({count}: {count: number}) => {
  const [group, setGroup] = useState(0);
  return (
    <StoriesContainer
      count={count}
      group={group}
      isClosed={false}
      onStep={action('onStep')}
      onHold={noop}
      onDrag={noop}
      onChangeGroup={setGroup}
      onClose={action('onClose')}
      onClosed={action('onClosed')}
      renderItem={index => (
        <View style={storyStyles.cube}>
          <FText>{`Page: ${index}`}</FText>
        </View>
      )}
    />
  );
};

export const Regular = () => <Pages count={5} />;
export const OneElement = () => <Pages count={1} />;
