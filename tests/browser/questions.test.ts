import {openApp} from './openApp';
import {swipe} from './swipe';

/** Simulates Safari before 26.2, where text fields don't grow automatically. */
const keepFieldsFromGrowing = () => {
  CSS.supports = () => false;
};

test('a user asks a question about an item, deletes it and likes an answer', async () => {
  const {page, errors} = await openApp({
    address: '/home/Questions?itemId=3500000',
    prepare: app => app.addInitScript(keepFieldsFromGrowing),
  });
  const questions = page.getByTestId('questionList');
  await page.getByText('Написать').tap();
  const field = page.getByTestId('questionInput');
  await field.fill('Да?');
  await page.getByText('Готово').tap();
  await page.getByText('Напишите вопрос подробнее').waitFor();
  await field.fill('Подойдёт ли чехол от большого медведя?\n\nОн пережил три стирки.\n');
  const unseen = await field.evaluate(
    ({clientHeight, scrollHeight}) => scrollHeight - clientHeight,
  );
  expect(unseen).toBe(0);
  await page.getByText('Готово').tap();

  const ownQuestion = page
    .getByTestId(/^userQuestion-/)
    .filter({hasText: 'чехол от большого медведя'});
  await ownQuestion.getByText('На модерации').waitFor();
  await page.getByText('45 вопросов').waitFor();
  await ownQuestion.getByTestId('delete').tap();
  await page.getByTestId('secondButton').tap();
  await ownQuestion.waitFor({state: 'detached'});
  await page.getByText('44 вопроса').waitFor();

  // After a change of the sort order, the list starts at the top.
  for (let i = 0; i < 4; i++) {
    await swipe(page, {x: 200, y: 700}, {y: -600});
  }
  // Scrolling up shows the bar with the sort order.
  await swipe(page, {x: 200, y: 300}, {y: 200});
  await page.waitForTimeout(2000); // while the list is still moving, a tap only stops it
  await page.getByTestId('sortList').last().tap();
  await page.getByText('Сначала старые').tap();
  const oldest = page.getByTestId('userQuestion-3500000042');
  await oldest.waitFor();
  expect((await oldest.boundingBox())?.y).toBeLessThan(300);

  const like = questions.getByTestId('like').first();
  const before = Number(await like.textContent());
  await like.tap();
  await like.filter({hasText: String(before + 1)}).waitFor();
  expect(errors).toEqual([]);
});

test('a user finds their own question in the profile and opens the item that they asked about', async () => {
  const {page, errors} = await openApp({address: '/profile/UserReviewsAndQuestions'});
  await page.getByTestId('tabUserQuestions').tap();
  await page.getByTestId('questionScreen').getByLabel('Открыть товар').first().tap();
  await page.getByTestId('itemViewScroll').waitFor();
  expect(errors).toEqual([]);
});
