/*
 * Shows the action list for an item that is already in the wish list. Icons come from shared SVG
 * paths in one grey.
 */
import {ModalActions} from 'App/components/blocks/items/ModalActions';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {svgPaths, toSvgDataUri} from '../helpers/svgSamples';

export default {title: 'ModalActions'} satisfies StoryFile;

/**
 * The first action is marked isWish and has a second text for an item already added; its press
 * goes through onPressWish. The other two name a handler instead.
 */
export const Regular = () => (
  <ModalActions
    itemId={4326202}
    isInWish
    onPressWish={noop}
    actions={[
      {
        text: 'В избранное',
        addedText: 'Убрать из избранного',
        iconUri: toSvgDataUri(svgPaths.heart, '#666A73'),
        isWish: true,
      },
      {
        text: 'Показать аналоги',
        iconUri: toSvgDataUri(svgPaths.plus, '#666A73'),
        action: {handler: 'navigate'},
      },
      {
        text: 'Удалить',
        iconUri: toSvgDataUri(svgPaths.cross, '#666A73'),
        action: {handler: 'blockDelete'},
      },
    ]}
  />
);
