/*
 * Shows a home page tile of items from one sample row, first on its own and then as the stretched
 * main-screen version. Both stories share the item block and the link handler, and the second adds
 * a store flag that the tile reads from app state.
 */
import {ItemsTile} from 'App/components/home/ItemsTile';
import {ScrollView} from 'react-native';
import {iosAction} from './helpers/action';
import {getHomeSample} from './helpers/homeSamples';
import {MockStore} from './helpers/MockStore';
import type {StoryFile} from './helpers/story';

export default {title: 'ItemsTile'} satisfies StoryFile;

/**
 * The link is split off here so that block has none: Regular is drawn without moreUrl, and
 * RowHeading adds it back.
 */
const {moreUrl, ...block} = getHomeSample('RowProducts');
const openUrl = iosAction('link');

export const Regular = () => (
  <ScrollView>
    <ItemsTile listId="test" item={block} tilesId={1} algo="test" openUrl={openUrl} />
  </ScrollView>
);
export const RegularDark = Regular;
/** As on the home page where blocks have their links in a row with the title. */
export const RowHeading = () => (
  <MockStore state={{stuff: {appManifest: {viewAllBlocks: true}}}}>
    <ScrollView>
      <ItemsTile
        item={{...block, moreUrl}}
        tilesId={1}
        openUrl={openUrl}
        isMainScreen
        isStretched
      />
    </ScrollView>
  </MockStore>
);
