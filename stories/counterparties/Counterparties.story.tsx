/*
 * Renders the counterparties list for a logged-in user from a mocked store. The decorator builds
 * that store from the story name.
 */
import {Counterparties} from 'App/components/counterparties/Counterparties';
import {counterparties} from '../helpers/counterpartySamples';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'Counterparties',
  args: storyStyles.paddingMedium,
  decorators: withStore(({name}) => ({
    user: {user: {id: 1}},
    counterparties: {
      managed: {
        loadedKey: '1',
        data: {
          items: name.includes('Short') ? counterparties.slice(0, 2) : counterparties,
          canAdd: true,
        },
      },
    },
  })),
} satisfies StoryFile;

export const Regular = () => <Counterparties />;
export const RegularDark = Regular;
/**
 * The same function as Regular: `Short` in the name makes the decorator keep two entries. The
 * match is case-sensitive, so take care when renaming.
 */
export const ShortList = Regular;
