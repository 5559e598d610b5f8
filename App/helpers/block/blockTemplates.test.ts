/*
 * Checks how values are spread over a template: by child id, through nested groups and over
 * repeated children.
 */
import {setBlockComponent} from './blockTemplates';

const text = (id: string) => ({component: 'Text', id, props: {color: 'red'}});

// The margin 5 replaces 1 while the padding 2 stays, because styles are merged. The value for
// `price` passes through `inner`, and the key `unknown` matches no child, so it is ignored.
test('values fill a block template and its nested blocks, without changing the template object', () => {
  const template = {
    component: 'Group',
    id: 'row',
    props: {
      blockStyle: {margin: 1, padding: 2},
      components: [
        text('title'),
        {component: 'Group', id: 'inner', props: {components: [text('price')]}},
      ],
    },
  };
  // The copy must be made before the call, since comparing the template with itself would hide a
  // mutation.
  const copy = structuredClone(template);
  expect(
    setBlockComponent(template, {
      props: {handler: 'navigate', blockStyle: {margin: 5}},
      inner: {price: {text: '5 ₽'}},
      unknown: {text: 'x'},
    }),
  ).toEqual({
    component: 'Group',
    id: 'row',
    props: {
      handler: 'navigate',
      blockStyle: {margin: 5, padding: 2},
      components: [
        text('title'),
        {
          component: 'Group',
          id: 'inner',
          props: {
            components: [{component: 'Text', id: 'price', props: {color: 'red', text: '5 ₽'}}],
          },
        },
      ],
    },
  });
  expect(template).toEqual(copy);
});

test('if a child of a block template is repeatable, the block contains only copies of this child, one per list entry', () => {
  const template = {id: 'row', props: {components: [text('a'), {...text('b'), isMultiply: true}]}};
  // The two entries for `b` give two blocks. Child `a` is dropped although it has a value.
  const {props} = setBlockComponent(template, {b: [{text: '1'}, {text: '2'}], a: {text: 'x'}});
  expect(props?.components?.map(child => child.props?.text)).toEqual(['1', '2']);
});

test('a block template without values stays unchanged', () =>
  expect(setBlockComponent(text('a'), undefined)).toEqual(text('a')));
