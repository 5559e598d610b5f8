import {ModalActions} from 'App/components/blocks/items/ModalActions';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'ModalActions'} satisfies StoryFile;

export const Regular = () => (
  <ModalActions
    itemId={4326202}
    isInWish
    onPressWish={noop}
    actions={[
      {
        text: 'В избранное',
        addedText: 'Убрать из избранного',
        iconUri: '/sample/heart.svg',
        isWish: true,
      },
      {text: 'Показать аналоги', iconUri: '/sample/similar.svg', action: {handler: 'navigate'}},
      {text: 'Удалить', iconUri: '/sample/trash.svg', action: {handler: 'blockDelete'}},
    ]}
  />
);
