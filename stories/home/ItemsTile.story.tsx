/*
 * Shows a block of product tiles inside a scroll view, without and with a link to more products.
 */
import {ItemsTile} from 'App/components/home/ItemsTile';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {getHomeSample} from '../helpers/homeSamples';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'ItemsTile'} satisfies StoryFile;

/**
 * Takes `moreUrl` out of the block so that Regular has no link; RowHeading puts it back.
 */
const {moreUrl, ...block} = getHomeSample('RowProducts');

export const Regular = () => (
  <ScrollView>
    <ItemsTile item={block} tilesId={1} algo="test" />
  </ScrollView>
);
export const RegularDark = Regular;
/** With the manifest's `viewAllBlocks`, the link is in one row with the title. */
export const RowHeading = () => (
  <MockStore state={{stuff: {appManifest: {viewAllBlocks: true}}}}>
    <ScrollView>
      <ItemsTile item={{...block, moreUrl}} tilesId={1} isMainScreen isStretched />
    </ScrollView>
  </MockStore>
);
