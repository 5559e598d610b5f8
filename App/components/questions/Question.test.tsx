import type {ItemQuestion} from 'App/api/records/question';
import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {Question} from './Question';

const moderated = {name: 'На модерации', isModeration: true};
const answer = {id: 3, message: 'Да', reactions: {countLikes: 2}};

const cases: {name: string; question: Partial<ItemQuestion>; inOwnList?: true; shown: string[]}[] =
  [
    {
      name: 'another user’s question in moderation has no buttons',
      question: {status: moderated},
      shown: [],
    },
    {
      name: 'the user can edit and delete their own question in moderation',
      question: {isUser: true, status: moderated},
      shown: ['edit', 'delete'],
    },
    {
      name: 'the user can’t change their own published question',
      question: {isUser: true, status: {name: 'Ок'}},
      shown: [],
    },
    {
      name: 'in the list of their own questions, the user can change a question in moderation, but can’t like the answer',
      question: {status: moderated, answers: [answer]},
      inOwnList: true,
      shown: ['edit', 'delete'],
    },
    {
      name: 'the answer to a question can be liked',
      question: {answers: [answer, {id: 4}]},
      shown: ['like'],
    },
    {
      name: 'an answer with a notice can’t be liked',
      question: {answers: [{...answer, noticeText: 'Не опубликован'}]},
      shown: ['notice'],
    },
  ];

test.each(cases)('$name', ({question, inOwnList, shown}) => {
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

test.each(['message', 'text'])(
  'a question shows its answer if the text of the answer is in the field "%s"',
  field => {
    renderInApp(<Question question={{id: 1, answers: [{id: 3, [field]: 'Да'}]}} />);
    expect(screen.getByText('Да')).toBeDefined();
  },
);

test('a recycled list cell shows only its new question', () => {
  const getElement = (id: number) => (
    <Question question={{id, message: `Вопрос ${id}`, answers: [{id, message: 'Да'}]}} />
  );
  renderInApp(getElement(1));
  screen.rerender(getElement(2));
  const shown = JSON.stringify(screen.toJSON());
  expect([shown.includes('Вопрос 1'), shown.includes('Вопрос 2')]).toEqual([false, true]);
});
