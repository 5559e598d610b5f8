import type {ItemQuestion} from 'App/api/records/question';
import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {Question} from './Question';

const moderated = {name: 'На модерации', isModeration: true};
const answer = {id: 3, message: 'Да', reactions: {countLikes: 2}};

const cases: {name: string; question: Partial<ItemQuestion>; inOwnList?: true; shown: string[]}[] =
  [
    {name: 'a stranger’s moderated question', question: {status: moderated}, shown: []},
    {name: 'an own one', question: {isUser: true, status: moderated}, shown: ['edit', 'delete']},
    {name: 'a published own one', question: {isUser: true, status: {name: 'Ок'}}, shown: []},
    {
      name: 'an answered one in the user’s own list',
      question: {status: moderated, answers: [answer]},
      inOwnList: true,
      shown: ['edit', 'delete'],
    },
    {name: 'an answered one', question: {answers: [answer, {id: 4}]}, shown: ['like']},
    {
      name: 'an answer with a notice',
      question: {answers: [{...answer, noticeText: 'Не опубликован'}]},
      shown: ['notice'],
    },
  ];

test.each(cases)('shows the right buttons for $name', ({question, inOwnList, shown}) => {
  renderInApp(
    <Question
      question={{id: 1, message: 'Тёплый?', ...question}}
      isUser={inOwnList}
      onPressLike={inOwnList ? undefined : jest.fn()}
    />,
  );
  const parts = ['edit', 'delete', 'like', 'notice'].filter(id => screen.queryAllByTestId(id)[0]);
  expect(parts).toEqual(shown);
});

test.each([{message: 'Да'}, {text: 'Да'}])('the answer %j is shown', answered => {
  renderInApp(<Question question={{id: 1, answers: [{id: 3, ...answered}]}} />);
  expect(screen.getByText('Да')).toBeDefined();
});

test('a recycled list cell shows only its new question', () => {
  const draw = (id: number) => (
    <Question question={{id, message: `Вопрос ${id}`, answers: [{id, message: 'Да'}]}} />
  );
  renderInApp(draw(1));
  screen.rerender(draw(2));
  const shown = JSON.stringify(screen.toJSON());
  expect([shown.includes('Вопрос 1'), shown.includes('Вопрос 2')]).toEqual([false, true]);
});
