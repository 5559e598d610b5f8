/*
 * Shows the carousel of story groups with an empty list and with the fixture's groups, under the
 * same title.
 */
import {CarouselStories} from 'App/components/stories/CarouselStories';
import {getStoryGroups} from 'App/fixtures/responses/home';
import type {StoryFile} from '../helpers/story';

export default {title: 'Carousel Stories'} satisfies StoryFile;

export const Empty = () => <CarouselStories title="Актуальное" groups={[]} />;
export const Regular = () => <CarouselStories title="Актуальное" groups={getStoryGroups()} />;
