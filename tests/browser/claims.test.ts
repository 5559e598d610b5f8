import {openApp} from './openApp';

const PHOTO = 'assets/icon.png';

test('a user creates a claim with a photo, and sends it again after the first attempt fails', async () => {
  const answers = {setStepClaim: {ok: false, status: 500}};
  const {page, errors} = await openApp({address: '/profile/ClaimList'});
  await page.getByText('Создать').tap();
  await page
    .getByTestId(/^claimOrderRow-/)
    .first()
    .tap();
  await page.getByText('Заказов выбрано: 1').tap();
  await page
    .getByTestId(/^claimItemRow-/)
    .first()
    .tap();
  await page.getByText('Товаров выбрано: 1').tap();

  const choose = async (picker: string, option: string) => {
    await page.getByTestId(`${picker}-inputContainer`).tap();
    await page.getByTestId(`booleanRow-${option}`).tap();
  };
  const send = page.getByTestId('nextButton');
  await choose('claimItemReasonId', 'Брак');
  await choose('claimItemSolutionId', 'Заменить товар');
  await page.getByTestId('claimComment').fill('Моток распустился');
  await send.tap();
  await page.getByText('Пожалуйста, заполните все поля').waitFor();

  await page.getByTestId('claimUploadButton').tap();
  const chooser = page.waitForEvent('filechooser');
  await page.getByText('Выбрать файл').tap();
  await (await chooser).setFiles(PHOTO);
  await page.getByTestId('claimUploadButton-carousel').waitFor();

  await page.evaluate(given => Object.assign(window, {sampleAnswers: given}), answers);
  await send.tap();
  await page.getByTestId('formMessage').waitFor();
  expect(await page.getByText('успешно оформлена').count()).toBe(0);
  await page.evaluate(() => Object.assign(window, {sampleAnswers: {}}));
  await send.tap();
  const message = await page.getByText('успешно оформлена').textContent();
  const claim = page.getByTestId(`claimRow-${message?.match(/\d+/)}`);

  // The claim contains everything that the user entered, and "back" skips the pages of its form.
  await claim.tap();
  await page.getByTestId(/^claimBlock-/).tap();
  await page.getByTestId('claimItemPhotoScrollView').waitFor();
  await page.getByText('Моток распустился').waitFor();
  await page.goBack();
  await page.goBack();
  await claim.waitFor();
  await page.goBack();
  await page.getByTestId('claimTestList').waitFor({state: 'detached'});
  expect(await page.getByText('Создание претензии').count()).toBe(0);
  expect(errors).toEqual([]);
});
