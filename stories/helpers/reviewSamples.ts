import type {EvaluationItem, PhotoReview} from 'App/api/records/review';
import {sampleItems} from 'App/fixtures/shop/items';
import {getPicture} from 'App/fixtures/shop/pictures';

/** Items that the user has bought but not reviewed yet. */
export const evaluationItemsMock: {items: EvaluationItem[]} = {
  items: sampleItems.slice(0, 6).map(({id, sid, name, picture}) => ({
    itemId: id,
    sid,
    name,
    imgUrl: getPicture(picture),
  })),
};

export const reviewPhotos: PhotoReview[] = sampleItems.slice(0, 11).map(({id, picture}, index) => ({
  id,
  reviewId: Math.floor(index / 2), // two photos per review
  src: getPicture(picture),
}));
