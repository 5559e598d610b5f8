import {readdirSync} from 'node:fs';
import {NavigationContainer} from '@react-navigation/native';
import {act, render, screen} from '@testing-library/react-native';
import type {ReactTestRendererJSON} from 'react-test-renderer';
import {Preview} from './gallery/Preview';
import {readStories} from './gallery/readStories';

const files = readdirSync(__dirname, {recursive: true, encoding: 'utf8'}).filter(file =>
  file.endsWith('.story.tsx'),
);

/**
 * Texts that screen readers may skip, because they say little or repeat the control's name in other
 * words.
 */
const SKIPPABLE = [
  /^[+\d]+$/,
  /^(Арт|Номер заказа|Загрузка|До конца)/,
  /^(Дней|Часов|Минут|Секунд|Выбрать|Смотреть|Отмена|Физлицо|В листе ожидания)$/,
  /^(Найти в Тавимарт|Не получилось загрузить)$/,
  /^(Купить в кредит|Оплатить в рассрочку|Оплатить Яндекс Пэй)$/,
];

type RenderedNode = ReactTestRendererJSON | string;

const getTexts = (node: RenderedNode): string[] => {
  if (typeof node === 'string') {
    return [node];
  }
  const texts = node.children?.flatMap(getTexts) ?? [];
  return node.type === 'Text' ? [texts.join('')] : texts;
};

const toLetters = (text: string) => text.toLowerCase().replace(/[^\p{L}\d]/gu, '');

/**
 * Returns texts that screen readers skip, and options whose state they don't announce. If a control
 * has a name, they announce only the name and the value, not the text inside. The names of links
 * and item cards may summarise that text.
 */
const findUnannounced = (node: RenderedNode): string[] => {
  if (typeof node === 'string') {
    return [];
  }
  const {accessible, accessibilityRole, accessibilityLabel, accessibilityValue} = node.props;
  const isChoice = accessibilityRole === 'radio' || accessibilityRole === 'checkbox';
  if (isChoice && node.props.accessibilityState?.checked === undefined) {
    return [`Screen readers don't announce whether this is selected: ${accessibilityLabel}`];
  }
  const isLinkOrItem = accessibilityRole === 'link' || accessibilityLabel?.startsWith('Товар ');
  if (!accessible || !accessibilityLabel || isLinkOrItem) {
    return node.children?.flatMap(findUnannounced) ?? [];
  }
  const announced = toLetters(`${accessibilityLabel}${accessibilityValue?.text}`);
  const isAnnounced = (text: string) =>
    text.split(/\s/).every(word => announced.includes(toLetters(word)));
  return getTexts(node).filter(
    text => !SKIPPABLE.some(kind => kind.test(text)) && !isAnnounced(text),
  );
};

test.each(files)(
  '%s renders all its variants, and screen readers announce their text',
  async file => {
    const [story] = readStories([file], () => require(`./${file}`));
    if (!story) {
      throw new Error('The file fails to load, or has no default export with a title');
    }
    for (const name of Object.keys(story.variants)) {
      render(<Preview story={story} name={name} />, {wrapper: NavigationContainer});
      await act(async () => undefined);
      expect([name, screen.queryByTestId('storyError')?.props.children]).toEqual([name, undefined]);
      expect([name, [screen.toJSON() ?? []].flat().flatMap(findUnannounced)]).toEqual([name, []]);
      screen.unmount();
    }
  },
);
