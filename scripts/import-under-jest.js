/** A Babel plugin: Jest runs modules by `require`, and can't carry out an `import()` by itself. */
module.exports = ({ template }) => ({
  visitor: {
    Import({ parentPath: call }) {
      call.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${call.node.arguments[0]}))`)
    },
  },
})
