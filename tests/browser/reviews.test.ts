import {openApp} from './openApp';

/** An image of one pixel. */
const PHOTO = {
  name: 'mug.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  ),
};

test('a user likes a review, and opens the review that a photo belongs to', async () => {
  const {page, errors} = await openApp({address: '/home/Reviews?itemId=3500000'});
  const first = page.getByTestId(/^likeDislikeRow-/).first();
  const likes = Number(await first.getByTestId('like').innerText());
  await first.getByTestId('like').tap();
  await first.getByText(String(likes + 1)).waitFor();

  await page
    .getByTestId(/^photoReview-/)
    .nth(1)
    .tap();
  await page.getByText('Перейти к отзыву').tap();
  await page.getByTestId('reviewScreen').getByTestId('carouselReviewPhotos').waitFor();
  expect(errors).toEqual([]);
});

test('a photo that fails to upload stays in the review form and is sent with the next press', async () => {
  const answers = {addPhotoToReview: {ok: false, status: 500}};
  const {page, errors} = await openApp({address: '/profile/UserReviewsAndQuestions', answers});
  await page.getByTestId('itemsForEvaluation').getByRole('button').first().tap();
  const send = page.getByTestId('Отправить');
  await send.tap();
  await page.getByText('Вы забыли поставить оценку').waitFor();

  await page.getByTestId('star-4-false').tap();
  await page.getByTestId('reviewInput').fill('Ширина <50, высота >20: влезает всё');
  await page.getByTestId('reviewPopupMenu').tap();
  const chooser = page.waitForEvent('filechooser');
  await page.getByText('Выбрать фото из медиатеки').tap();
  await (await chooser).setFiles(PHOTO);
  await page.getByText('Готово').tap();
  await send.tap();
  await page.getByText('Отзыв отправлен, но не все фото обновились').waitFor();

  await page.evaluate(() => Object.assign(window, {sampleAnswers: {}}));
  await send.tap();
  const reviews = page.getByTestId(/^userReview-/).filter({hasText: 'Ширина <50, высота >20'});
  await reviews.getByTestId('reviewPhoto-0').waitFor();
  expect(await reviews.count()).toBe(1);
  expect(errors).toEqual([]);
});
